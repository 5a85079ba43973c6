/*
 * Fills the tables of `MainGame` with the user's progress from the server. `LoadUpdatedData` reads
 * the states, the times and the best scores one after another, then sizes the tables, fills them
 * game by game and wakes `MainGame`. If the states can't be read, their tables are emptied, while
 * the scores are still taken over.
 */
#include <algorithm>

#include "engine/core/log.h"
#include "gameframework/progress/main_game.h"
#include "server/profile.h"
#include "server/replies.h"

namespace {

Json Parsed(const std::string& reply) { return Json::Parse(reply).value_or(Json()); }

void AllocateTables() {
    const size_t games = MainGame::gameID.size();
    MainGame::guide.assign(games, false);
    MainGame::completedLvl.assign(games, 0);
    MainGame::maxLevel.assign(games, 0);
    MainGame::timespent.assign(games, 0);
    // These hold one entry per level, with the levels of a game side by side: game slot 2 starts
    // at 2 * `MAX_LEVEL`.
    for (auto* bests : {&MainGame::score, &MainGame::eegScore, &MainGame::gameBehaviour, &MainGame::behaviour}) {
        bests->assign(games * Constants::MAX_LEVEL, 0);
    }
}

void TakeState(size_t slot, const Json& states, const Json& times) {
    // The server's keys count from 1, so slot 0 is game "1".
    const std::string key = std::to_string(slot + 1);
    MainGame::timespent[slot] = static_cast<float>(times[key].AsDouble() / 1000);
    // Such a game keeps the zeros from `AllocateTables`, apart from its time, which is already
    // set.
    if (!states.Has(key)) return Log::Info("parseAllGameStates [Data] does not have {}", key);

    const Json& state = states[key];
    MainGame::guide[slot] = !state["showTutorial"].AsBool();
    MainGame::maxLevel[slot] = std::max(state["levelUnlocked"].AsInt(), 1);
    // An unlocked level implies that those below it are completed: with 5 unlocked and 2
    // completed, 4 is stored.
    MainGame::completedLvl[slot] = std::max(state["levelCompleted"].AsInt(), MainGame::maxLevel[slot] - 1);
}

/// With made-up states the device would think itself ahead, and write its levels over the server's higher ones.
void DropStates() {
    Log::Info("The games' states could not be read");
    MainGame::guide.clear();
    MainGame::completedLvl.clear();
    MainGame::maxLevel.clear();
}

void TakeBests(size_t slot, const Profile::LevelScores& levels, bool stopsWithoutComponents) {
    // Fits the tables only while `levels` has `MAX_LEVEL` entries; otherwise the games would
    // overlap or leave gaps.
    for (size_t at = slot * levels.size(); const Gamescore& delivered : levels) {
        // A game score of -1 stands for no result, and an empty one takes its place, so that the
        // -1 doesn't reach the tables.
        const Gamescore best = delivered.gameScore == -1 ? Gamescore() : delivered;
        MainGame::score[at] = static_cast<float>(best.gameScore);
        MainGame::eegScore[at] = static_cast<float>(best.eegScore);
        MainGame::gameBehaviour[at] = static_cast<float>(best.behaviourGameScore);
        const int behaviour = MainGame::CalculateBehaviourScore(
            MainGame::gameID[slot], best.behaviourAttentionScore, best.behaviourMemoryScore,
            best.behaviourDecisionScore, best.behaviourSpatialScore, best.behaviourMultiTaskScore);
        // The three scores of this level are already stored; the game's later levels stay at 0.
        if (behaviour == -1 && stopsWithoutComponents) return;
        MainGame::behaviour[at++] = static_cast<float>(behaviour);
    }
}

}  // namespace

Routine Profile::LoadUpdatedData() {
    Run read = StartRoutine(GetAllGameStates());
    co_await read;
    // Must be taken before the next read, which puts its own text into `tmpjsonGame`.
    const std::optional<Json> states = TakeStates(tmpjsonGame);
    read = StartRoutine(GetTimePlayedAllGames());
    co_await read;
    const Json times = Parsed(tmpjsonGame);
    read = StartRoutine(GetHighestScoreAllGames(1));
    co_await read;

    // Only now, since `MainGame` would take empty tables for the user's progress.
    AllocateTables();
    statesAreRead = states.has_value();
    // Nothing is awaited from `AllocateTables` to the end, so no other routine gets to see
    // half-filled tables.
    for (size_t slot = 0; slot < MainGame::gameID.size(); ++slot) {
        if (statesAreRead) TakeState(slot, *states, times["data"]);
        TakeBests(slot, allHighScores.at(slot), statesAreRead);
    }
    if (!statesAreRead) DropStates();

    for (const TextCell& cell : {username, d_email, d_dob, d_sex, d_job}) Store(cell, cell->m_Data);
    b_loadedProfile = true;
    if (MainGame::instance) MainGame::instance->DoAwake();
}

Routine Profile::LoadGameData() {
    const ApiCall read(API_UPDATEUSERINFO);
    Run sending = StartRoutine(SendOrForceLogout(read));
    co_await sending;
    if (read.Reply().Failed()) co_return Log::Info("LOAD FAIL -> Game Data");
    Log::Info("{}LOAD SUCCESS -> Game Data", ReplyJson(read.Reply())["profile"]["HISCORE"]["0_0"].AsString());
}
