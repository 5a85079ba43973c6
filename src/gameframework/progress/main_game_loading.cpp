/*
 * Fills the slots from the database rows, then raises them to whatever the download has higher. If
 * the database is still synchronising, `Load` works with the present rows and leaves `LoadAgain`
 * waiting to run it once more. The merged result goes back to the database, and to the server if
 * the device was ahead.
 */
#include "engine/core/log.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/rows/gamestats_class.h"
#include "server/diagnostics/login_process_timer.h"
#include "server/profile.h"

namespace {

// `Load` replaces the whole slot with this, so a field left out here falls back to its default.
MainGame::GameStats SlotFrom(const GamestatsClass& row) {
    return {.level = row.level,
            .levelCompleted = row.levelCompleted,
            .score = row.score_level,
            .gamescore = row.gamescore_level,
            .EEGscore = row.EEGscore_level,
            .behaviourscore = row.behaviourscore_level,
            .difficultyscore = row.difficultyscore_level,
            .timeSpent = row.timeSpent,
            .guide = row.guide};
}

/// Takes the row's downloaded value, if there is one, unless the local one is higher. Gives whether it is.
template <class T>
bool KeepHigher(T& local, const std::vector<T>& downloaded, size_t row) {
    if (row >= downloaded.size()) return false;
    // Local 5 against downloaded 3 stays 5 and gives true; against 7 it becomes 7 and gives false.
    // For a bool, true is the higher.
    if (downloaded[row] < local) return true;
    local = downloaded[row];
    return false;
}

// The download is one flat list with a block for each row: with ten levels, row 2 has the entries
// 20 to 29.
void KeepHigherBests(MainGame::GameStats::Bests& local, const std::vector<float>& downloaded, size_t row) {
    for (size_t at = row * local.size(); float& best : local) KeepHigher(best, downloaded, at++);
}

}  // namespace

void MainGame::Load() {
    b_updatedData = DatabaseHandler::b_update;
    if (!b_updatedData) {
        // Ends an earlier wait, so that repeated calls leave only one.
        StopRoutines<&MainGame::LoadAgain>();
        StartRoutine(LoadAgain());
    }
    if (!Profile::instance) return;

    // Must come before the queries, or older rows would overwrite changes that are not yet
    // written.
    SavePending();
    for (int id = 1; id <= numGames; ++id) {
        if (auto row = DatabaseHandler::instance->QueryGameStat(id)) StatsOf(id) = SlotFrom(*row);
    }
    Log::Info("Main Game Side -> Load Successfully");

    bool deviceIsAhead = MergeDownload();
    if (deviceIsAhead || !maxLevel.empty()) SaveDatabase(0);
    if (deviceIsAhead) {
        Profile::instance->StartRoutine(Profile::instance->SaveMaxLevel());
        Log::Info("Update Latest Profile data to server!");
    }
}

Routine MainGame::LoadAgain() {
    co_await Until([&] { return DatabaseHandler::b_update; });
    Load();
    Log::Warning("Load Completed");
    if (LoginProcessTimer::Instance) LoginProcessTimer::Instance->StopTimer();
    Profile::instance->SaveToken();
}

bool MainGame::MergeDownload() {
    bool deviceIsAhead = false;
    for (size_t row = 0; row < gameID.size(); ++row) {
        GameStats& stats = StatsOf(gameID[row]);
        // `|=` evaluates its right side each time; `||` would skip the merge once the device is
        // known to be ahead.
        deviceIsAhead |= KeepHigher(stats.level, maxLevel, row);
        deviceIsAhead |= KeepHigher(stats.levelCompleted, completedLvl, row);
        deviceIsAhead |= KeepHigher(stats.guide, guide, row);
        KeepHigher(stats.timeSpent, timespent, row);
        KeepHigherBests(stats.score, score, row);
        KeepHigherBests(stats.EEGscore, eegScore, row);
        KeepHigherBests(stats.behaviourscore, behaviour, row);
        KeepHigherBests(stats.gamescore, gameBehaviour, row);
    }
    return deviceIsAhead;
}
