/*
 * Stores assessments, lists those not yet uploaded, and exchanges a provisional id for another
 * one. Provisional ids are drawn at random until no stored row has them. An exchange also reaches
 * the training tables that refer to the assessment, all in one transaction, and is announced only
 * afterwards.
 */
#include <functional>

#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/assessment_record.h"

namespace {

/// The tables and columns that hold an assessment's id.
constexpr std::pair<const char*, const char*> ASSESSMENT_REFERENCES[] = {
    {"TrainingRecord", "startAssessment"},
    {"TrainingRecord", "endAssessment"},
    {"CompletedTrainingRecord", "StartAssessmentRecID"},
    {"CompletedTrainingRecord", "EndAssessmentRecID"},
};

// Puts six draws side by side: 3, 1, 4, 1, 5 and 9 make 314159. A taken id is discarded whole and
// drawn anew, so `isTaken` must be able to give false at some point.
int ProvisionalID(const std::function<bool(int)>& isTaken) {
    int id = 0;
    do {
        id = 0;
        for (int digit = 0; digit < 6; ++digit) id = 10 * id + Chance::Between(1, 10);
    } while (isTaken(id));
    return id;
}

}  // namespace

int DatabaseHandler::ProvisionalAssessmentID() {
    return ProvisionalID([&](int id) { return CheckAssessmentRecordByID(id) > 0; });
}

int DatabaseHandler::ProvisionalTrainingID() {
    return ProvisionalID([&](int id) { return CheckTrainingRecordByID(id) > 0; });
}

std::vector<AssessmentRecord> DatabaseHandler::QueryAssessmentRecord() { return Db().Select<AssessmentRecord>(); }

std::vector<AssessmentRecord> DatabaseHandler::QueryUnuplodedAssessmentRecord() {
    return Db().Select<AssessmentRecord>("uploadStatus = 0");
}

int DatabaseHandler::GetUnuploadedAssesmentRecordCount() { return Db().Count<AssessmentRecord>("uploadStatus = 0"); }

int DatabaseHandler::CheckAssessmentRecordByID(int id) {
    return Db().Count<AssessmentRecord>("assessmentID = ?", {id});
}

void DatabaseHandler::UpdateAssessmentRecord(AssessmentRecord rec, bool changeUploadStatus, int uploadStatus) {
    // `rec` is the function's own copy, so the caller's record keeps its status. Without the flag,
    // the status that `rec` came with is stored.
    if (changeUploadStatus) rec.uploadStatus = uploadStatus;
    DatabaseThread::Store("The assessment", [&] { Db().Replace(rec, "assessmentID = ?", {rec.assessmentID}); });
}

void DatabaseHandler::UpdateAssessmentRecord(int assessmentID, int ageGroup, const std::string& assessmentDate,
                                             const std::string& type, int userID, const std::array<int, 7>& s_Q,
                                             int s_Total, bool changeUploadStatus, int uploadStatus) {
    // The lookup only decides what is logged; the row is replaced or inserted in the same way
    // after both branches.
    if (auto found = Db().First<AssessmentRecord>("assessmentID = ?", {assessmentID})) {
        Log::Info("{}Found in record in AssessmentRecord", found->userID);
    } else {
        Log::Info("The user {} has no record in AssessmentRecord, inserting new record", userID);
    }
    UpdateAssessmentRecord({assessmentID, assessmentDate, type, ageGroup, s_Q[0], s_Q[1], s_Q[2], s_Q[3], s_Q[4],
                            s_Q[5], s_Q[6], s_Total, userID},
                           changeUploadStatus, uploadStatus);
}

void DatabaseHandler::UpdateAssessmentUploadStatus(int assessmentID, int uploadStatus) {
    Db().Execute("UPDATE AssessmentRecord SET uploadStatus = ? WHERE assessmentID = ?", {uploadStatus, assessmentID});
}

void DatabaseHandler::UpdateAssessmentID(int prevID, int id) {
    // Without this return the deletion below would remove the very row that is to be renamed.
    if (id == prevID) return;
    Db().Transaction([&] {
        // A row already stored under the new id makes way, so that the renamed one doesn't stand
        // beside it.
        Db().Delete<AssessmentRecord>("assessmentID = ?", {id});
        Db().Execute("UPDATE AssessmentRecord SET assessmentID = ? WHERE assessmentID = ?", {id, prevID});
        // Must come before the loop, which overwrites the `prevID` this statement searches for.
        // Trainings already uploaded with the old id count as not uploaded again.
        Db().Execute(
            "UPDATE TrainingRecord SET uploadStatus = 0 WHERE uploadStatus = 1 AND ? IN (startAssessment, "
            "endAssessment)",
            {prevID});
        // SQL can't bind table or column names as parameters, so they are formatted in from the
        // constant list; the ids are bound.
        for (const auto& [table, column] : ASSESSMENT_REFERENCES)
            Db().Execute(fmt::format("UPDATE {0} SET {1} = ? WHERE {1} = ?", table, column), {id, prevID});
    });
    // Reached only if the transaction didn't throw, so listeners never hear of a change that was
    // undone.
    assessmentRenamed(prevID, id);
}

void DatabaseHandler::ClearAssessmentRecords() {
    Db().Delete<AssessmentRecord>();
    // The archive holds the deleted rows until the next packing, so one is requested without
    // waiting for a result to be shown.
    CompressHighScore(true);
}
