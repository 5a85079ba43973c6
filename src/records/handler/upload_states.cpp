/*
 * Changes single columns of the play rows, picked by completionDate. The status changes name the
 * old status too, so a row in another state stays as it is.
 */
#include "engine/database/database.h"
#include "records/database_handler.h"

void DatabaseHandler::changeUploadStatus(const std::string& date, const std::string& completionDate) {
    // IS, unlike =, also matches when both sides are NULL.
    Db().Execute("UPDATE Gamescore SET uploadStatus = 1 WHERE uploadStatus = 0 AND Date IS ? AND completionDate = ?",
                 {date, completionDate});
}

void DatabaseHandler::changeUploadStatus(const std::string& completionDate) {
    Db().Execute("UPDATE Gamescore SET uploadStatus = 1 WHERE uploadStatus = 0 AND completionDate = ?",
                 {completionDate});
}

void DatabaseHandler::resetUploadStatus(const std::string& completionDate) {
    Db().Execute("UPDATE Gamescore SET uploadStatus = 0 WHERE uploadStatus = 1 AND completionDate = ?",
                 {completionDate});
}

void DatabaseHandler::setFileNameNull(const std::string& completionDate) {
    // Only an accepted play loses its file name; an unsent one still names its event file.
    Db().Execute("UPDATE Gamescore SET fileName = NULL WHERE uploadStatus = 1 AND completionDate = ?",
                 {completionDate});
}

void DatabaseHandler::changeDate(const std::string& completionDate) {
    Db().Execute("UPDATE Gamescore SET Date = completionDate WHERE completionDate = ?", {completionDate});
}
