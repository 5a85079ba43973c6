/*
 * Changes the slots during play and writes them to the database. Urgent changes go through
 * `UpdateScore` at once; the others mark the id in `unsaved` and start `Saving`, which writes
 * later unless another write came first. Both ways end in `SaveDatabase`, which clears the mark. A
 * finished level also gets its own score row, and its scores raise the bests in the slot.
 */
#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/progress/level_result.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/score_panel.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_data.h"
#include "records/rows/gamestats_class.h"
#include "server/profile.h"

namespace {

GamestatsClass RowFrom(int gameID, const MainGame::GameStats& slot) {
    return {.gameId = gameID,
            .level = slot.level,
            .levelCompleted = slot.levelCompleted,
            .score_level = slot.score,
            .gamescore_level = slot.gamescore,
            .EEGscore_level = slot.EEGscore,
            .behaviourscore_level = slot.behaviourscore,
            .difficultyscore_level = slot.difficultyscore,
            .timeSpent = slot.timeSpent,
            .guide = slot.guide};
}

// The index is still missing here; `SaveGameScore` sets it from the database. The file name is the
// one current at the time of the call.
Gamescore RowFrom(const LevelResult& result) {
    return {.Date = result.startTimeString,
            .gameId = result.gameID,
            .level = result.level,
            .gameScore = Truncate(result.score),
            .eegScore = Truncate(result.EEGscore),
            .behaviourGameScore = Truncate(result.gamescore),
            .behaviourAttentionScore = result.attention,
            .behaviourMemoryScore = result.memory,
            .behaviourSpatialScore = result.spatial,
            .behaviourDecisionScore = result.decision,
            .behaviourMultiTaskScore = result.multitask,
            .behaviourScore = Truncate(result.behaviourscore),
            .difficultyScore = Truncate(result.difficultyscore),
            .fileName = TrackingDataClass::savedFileGameName};
}

void KeepBests(MainGame::GameStats& slot, const Gamescore& play) {
    auto keep = [&](MainGame::GameStats::Bests& bests, int score) {
        // A level outside 1 to `MAX_LEVEL` throws. The first play always replaces the −1; after a
        // 50, a 40 changes nothing.
        float& best = bests.at(play.level - 1);
        best = std::max(best, static_cast<float>(score));
    };
    keep(slot.score, play.gameScore);
    keep(slot.gamescore, play.behaviourGameScore);
    keep(slot.EEGscore, play.eegScore);
    keep(slot.behaviourscore, play.behaviourScore);
    keep(slot.difficultyscore, play.difficultyScore);
}

}  // namespace

void MainGame::SaveGameScore(const LevelResult& result) {
    Ref<DatabaseHandler> database = DatabaseHandler::instance;
    lastGamescore = RowFrom(result);
    DatabaseThread::Store("The level", [&] {
        // The score row takes the last index as it stands, and the play count is stored one
        // higher: with a lastindex of 3, the score gets 3 and the count becomes 4. `AddGameScore`
        // needs the index, so the query comes first.
        lastGamescore.index =
            database->QueryGameDataCommand(result.gameID, result.level).value_or(GameData()).lastindex;
        database->AddGameData(lastGamescore.index + 1, result.gameID, result.level);
        database->AddGameScore(lastGamescore, result.end);
        database->OfferComponentScores(lastGamescore);
    });
    // This changes only the memory and marks nothing as unsaved. The bests reach the database with
    // the next write of the slot, for instance by `SaveGameLevel`.
    KeepBests(StatsOf(result.gameID), lastGamescore);
}

void MainGame::UpdateGuide(int id) {
    // `exchange` gives the old value, so only the first viewing causes a write.
    if (!std::exchange(StatsOf(id).guide, true)) UpdateScore(id);
}

void MainGame::SaveGameCompletedLevel(int id, int level) {
    GameStats& stats = StatsOf(id);
    stats.levelCompleted = std::max(stats.levelCompleted, level);
    SaveSoon(id);
}

void MainGame::SaveGameLevel(int id, int level) {
    GameStats& stats = StatsOf(id);
    stats.level = std::max(stats.level, level);
    UpdateScore(id);
    const Ref<Profile> profile = Profile::instance;
    profile->StartRoutine(profile->SaveGameMaxLevel(id));
    // The completed level is sent too, so call `SaveGameCompletedLevel` before this method if both
    // change.
    profile->StartRoutine(profile->UpdateGameStatus(id, "false", stats.levelCompleted, stats.level));
}

Routine MainGame::SaveGameTime(int id, float seconds) {
    // Adding 0 lifts a negative time to 0 and schedules a save without waiting for the ping.
    AddGameTime(id, 0);
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (Profile::b_Offline || !Profile::ServerWasReached()) AddGameTime(id, seconds);
}

void MainGame::AddGameTime(int id, float seconds) {
    StatsOf(id).timeSpent = std::max(StatsOf(id).timeSpent, 0.0f) + seconds;
    SaveSoon(id);
}

Routine MainGame::UpdateGameTime(int id) {
    const Ref<Profile> profile = Profile::instance;
    Run query = StartRoutine(profile->GetTimeplayed(id, "", ""));
    co_await query;
    Log::Info("update game time {}", profile->timeplayed);
    const auto total = static_cast<float>(profile->timeplayed);
    // The server may still lack the latest plays.
    if (total <= StatsOf(id).timeSpent) co_return;
    StatsOf(id).timeSpent = total;
    SaveSoon(id);
}

void MainGame::GetGameTime(int id) { Log::Info("{}", StatsOf(id).timeSpent); }

void MainGame::SaveSoon(int id) {
    // The mark has to be set before the routine starts, since a missing mark ends its wait.
    unsaved.insert(id);
    StartRoutine(Saving(id));
}

Routine MainGame::Saving(int id) {
    co_await Until([&] { return ScorePanel::b_on || !unsaved.contains(id); });
    // Changes made in the meantime go into the same write. Several routines may wait for one game;
    // the first to write clears the mark, and the others then find nothing to do.
    co_await Seconds(2);
    if (unsaved.contains(id)) UpdateScore(id);
}

void MainGame::SavePending() {
    // The set is emptied before the loop, because `SaveDatabase` erases from it and would
    // otherwise invalidate the iteration.
    for (int id : std::exchange(unsaved, {})) UpdateScore(id);
}

void MainGame::SaveDatabase(int index) {
    if (!Profile::instance) return;
    bool stored = DatabaseThread::Store("The progress", [&] {
        for (int id = 1; id <= numGames; ++id) {
            // Id 4 comes as index 3, and only slot 4 is written. Id 1 comes as index 0, which
            // skips nothing, so saving game 1 writes all the slots.
            if (index > 0 && id != index + 1) continue;
            DatabaseHandler::instance->UpdateGameStat(RowFrom(id, StatsOf(id)));
            unsaved.erase(id);
        }
    });
    if (stored) Log::Info("Main Game Side -> Save Successfully");
}
