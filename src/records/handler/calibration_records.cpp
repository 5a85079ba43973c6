/*
 * Keeps calibration records and their upload state. A record is found either by its MSS file or by
 * its mental state session id, and one overload of UpdateCalibration sets that session id by file,
 * so that the other can then find the row by it. The calls go straight to the connection and not
 * through Store.
 */
#include "engine/core/log.h"
#include "engine/database/database.h"
#include "records/database_handler.h"
#include "records/rows/calibration_record.h"

void DatabaseHandler::AddCalibrationRecord(const CalibrationRecord& record) { Db().Insert(record); }

std::optional<CalibrationRecord> DatabaseHandler::QueryCalibrationsByFileName(const std::string& MSSFileName) {
    return Db().First<CalibrationRecord>("MSSFile = ?", {MSSFileName});
}

std::vector<CalibrationRecord> DatabaseHandler::QueryCalibrationsByUploadStatus(int uploadStatus) {
    return Db().Select<CalibrationRecord>("UploadStatus = ?", {uploadStatus});
}

void DatabaseHandler::UpdateCalibration(const CalibrationRecord& calibrationRecord, std::optional<int> calibrationId,
                                        int uploadStatus) {
    // Of `calibrationRecord` only the session id is used, to find the row; its other fields are
    // not written.
    int updated =
        Db().Execute("UPDATE CalibrationRecord SET CalibrationId = ?, UploadStatus = ? WHERE MentalStateSessionId = ?",
                     {calibrationId, uploadStatus, calibrationRecord.MentalStateSessionId});
    // No matching row is not an error: nothing changes and nothing is logged.
    if (updated > 0) Log::Info("Updated Calibration Record");
}

void DatabaseHandler::UpdateCalibration(const std::string& MSSFileString, int mentalStateSessionId) {
    Db().Execute("UPDATE CalibrationRecord SET MentalStateSessionId = ? WHERE MSSFile = ?",
                 {mentalStateSessionId, MSSFileString});
}

// Only rows with status 1 go; rows with another status stay, however old they are.
void DatabaseHandler::ClearUploadedCalibrationRecords() { Db().Delete<CalibrationRecord>("UploadStatus = 1"); }

void DatabaseHandler::DeleteCalibrationRecord(int mentalStateSessionId) {
    Db().Delete<CalibrationRecord>("MentalStateSessionId = ?", {mentalStateSessionId});
}

void DatabaseHandler::DeleteCalibrationRecord(const std::string& mssFile) {
    Db().Delete<CalibrationRecord>("MSSFile = ?", {mssFile});
}
