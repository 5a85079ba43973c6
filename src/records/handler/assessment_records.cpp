#include "engine/database/database.h"
#include "records/database_handler.h"
#include "records/rows/assessment_record.h"

std::vector<AssessmentRecord> DatabaseHandler::QueryAssessmentRecord() { return Db().Select<AssessmentRecord>(); }

std::vector<AssessmentRecord> DatabaseHandler::QueryUnuplodedAssessmentRecord() {
    return Db().Select<AssessmentRecord>("uploadStatus = 0");
}

int DatabaseHandler::GetUnuploadedAssesmentRecordCount() { return Db().Count<AssessmentRecord>("uploadStatus = 0"); }

int DatabaseHandler::CheckAssessmentRecordByID(int id) {
    return Db().Count<AssessmentRecord>("assessmentID = ?", {id});
}

void DatabaseHandler::UpdateAssessmentRecord(AssessmentRecord rec, bool changeUploadStatus, int uploadStatus) {
    if (changeUploadStatus) rec.uploadStatus = uploadStatus;
    Db().Replace(rec, "assessmentID = ?", {rec.assessmentID});
}

void DatabaseHandler::UpdateAssessmentUploadStatus(int assessmentID, int uploadStatus) {
    Db().Execute("UPDATE AssessmentRecord SET uploadStatus = ? WHERE assessmentID = ?", {uploadStatus, assessmentID});
}

void DatabaseHandler::UpdateAssessmentID(int prevID, int id) {
    Db().Transaction([&] {
        Db().Execute("UPDATE AssessmentRecord SET assessmentID = ? WHERE assessmentID = ?", {id, prevID});
        Db().Execute("UPDATE TrainingRecord SET startAssessment = ? WHERE startAssessment = ?", {id, prevID});
        Db().Execute("UPDATE TrainingRecord SET endAssessment = ? WHERE endAssessment = ?", {id, prevID});
    });
}
