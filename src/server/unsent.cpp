/*
 * Tells what the device still holds back, for progress by comparing its rows with the noted server
 * states, and for the rest by the names of files in the user's folder.
 */
#include "server/unsent.h"

#include <algorithm>

#include "engine/storage/files.h"
#include "records/database_thread.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "records/set_aside.h"

namespace {

bool UserFolderHolds(bool (*isWanted)(const std::string& path)) {
    return std::ranges::any_of(Files::List(DatabaseHandler::folderPath), isWanted);
}

bool IsSetAsideDatabase(const std::string& path) {
    // Both tests are needed, since other files may have been set aside too.
    return path.starts_with(DatabaseThread::instance->dbPath) && IsSetAside(path);
}

// The end of the name alone decides, and the file is not opened.
bool IsSelfAssessment(const std::string& path) { return path.ends_with("-.kvt"); }

}  // namespace

bool Unsent::Progress() {
    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    return !records->QueryUnsentLevels().empty() || !records->QueryUnsentStatistics().empty();
}

bool Unsent::Recordings() { return UserFolderHolds(IsSelfAssessment); }

bool Unsent::SetAsideDatabase() { return UserFolderHolds(IsSetAsideDatabase); }
