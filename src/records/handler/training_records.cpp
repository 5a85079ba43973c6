/*
 * Reads and writes the rows of running and completed trainings. An uploadStatus of 0 marks a
 * training still to be sent, 1 one that the server has accepted and -1 one to be deleted there,
 * and the queries pick their rows by it. Both UpdateTrainingRecord overloads end in the same
 * replace by a_id; the one that takes scores fills in the record first.
 */
#include "engine/core/log.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/completed_training_record.h"
#include "records/rows/training_record.h"

std::vector<TrainingRecord> DatabaseHandler::QueryTrainingRecord() { return Db().Select<TrainingRecord>(); }

std::vector<TrainingRecord> DatabaseHandler::QueryUnuplodedTrainingRecord() {
    return Db().Select<TrainingRecord>("uploadStatus = 0");
}

std::vector<TrainingRecord> DatabaseHandler::QueryTrainingRecordToDelete() {
    return Db().Select<TrainingRecord>("uploadStatus = -1");
}

int DatabaseHandler::GetUnuploadedTrainingRecordCount() { return Db().Count<TrainingRecord>("uploadStatus = 0"); }

int DatabaseHandler::GetUndeletedTrainingRecordCount() { return Db().Count<TrainingRecord>("uploadStatus = -1"); }

int DatabaseHandler::CheckTrainingRecordByID(int id) { return Db().Count<TrainingRecord>("a_id = ?", {id}); }

void DatabaseHandler::UpdateTrainingRecord(TrainingRecord record) {
    if (record.avgBrainScoreJson.empty()) {
        Log::Info("Update training record: {}", record.a_id);
        // A record without scores, such as one that only marks a deletion, gets a list of
        // MOST_DAYS zeros rather than an empty text.
        record.SetBrainScores(std::vector<int>(TrainingRecord::MOST_DAYS));
    }
    DatabaseThread::Store("The training", [&] {
        if (Db().Replace(record, "a_id = ?", {record.a_id}) > 0) Log::Info("TrainingID: {}", record.a_id);
    });
}

void DatabaseHandler::UpdateTrainingRecord(TrainingRecord record, const std::vector<int>& avgBrainScore,
                                           bool changeUploadStatus, int uploadStatus) {
    record.SetBrainScores(avgBrainScore);
    // With changeUploadStatus false the uploadStatus argument is ignored and the row counts as
    // accepted: (false, 0) stores 1.
    record.uploadStatus = changeUploadStatus ? uploadStatus : 1;
    UpdateTrainingRecord(std::move(record));
}

void DatabaseHandler::UpdateTrainingRecordUploadStatus(int trainingID, int uploadStatus) {
    Db().Execute("UPDATE TrainingRecord SET uploadStatus = ? WHERE a_id = ?", {uploadStatus, trainingID});
}

void DatabaseHandler::UpdateTrainingID(int prevID, int id) {
    // With equal ids the delete below would remove the very row that is to be renamed.
    if (id == prevID) return;
    Db().Transaction([&] {
        // A row that already has the new id makes way, so that no two share it.
        Db().Delete<TrainingRecord>("a_id = ?", {id});
        Db().Execute("UPDATE TrainingRecord SET a_id = ? WHERE a_id = ?", {id, prevID});
    });
    trainingRenamed(prevID, id);
}

void DatabaseHandler::RemoveTrainingRecord(int userID, int trainingID) {
    // Nothing is logged when no row had the id; CompressHighScore runs either way.
    if (Db().Delete<TrainingRecord>("a_id = ?", {trainingID}) > 0) {
        Log::Error("User: {}Removing training ID: {}", userID, trainingID);
    }
    CompressHighScore(true);
}

std::vector<CompletedTrainingRecord> DatabaseHandler::QueryCompletedTrainingRecord() {
    return Db().Select<CompletedTrainingRecord>();
}

void DatabaseHandler::UpdateCompletedTrainingRecord(int UserId, int progID, const std::string& startDate,
                                                    const std::string& endDate, int startAssessmentID,
                                                    int endAssessmentID, int avgBrainScore) {
    // The uploadStatus is left out and so starts at 0.
    const CompletedTrainingRecord record{UserId,          progID,       startDate, endDate, startAssessmentID,
                                         endAssessmentID, avgBrainScore};
    DatabaseThread::Store("The completed training", [&] { Db().Insert(record); });
}

void DatabaseHandler::ClearTrainingRecords() {
    Db().Delete<TrainingRecord>();
    Db().Delete<CompletedTrainingRecord>();
    CompressHighScore(true);
}
