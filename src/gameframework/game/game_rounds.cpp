/*
 * Holds what games played in rounds share: news of a round on the banner, the running score, the
 * lookup of table rows and the queueing of results as tracking events. AddRoundScore keeps a sum
 * of the rounds and derives levelScore and gameScore from it at each call, and QueueLevelScores
 * sends that gameScore.
 */
#include <algorithm>

#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/tables/level_system.h"
#include "shell/localization/localized.h"

namespace {

constexpr float NEWS_SECONDS = 1.5f;
constexpr int NEWS_FONT_SIZE = 100;

}  // namespace

Routine Game::AnnounceRound(int round) {
    topUI->UpdateRound(round, MAX_ROUND());
    // The first round updates the HUD but brings no banner.
    if (round == 1) co_return;
    const std::string text = Localized("Game_RoundNumber", std::to_string(round));
    StartRoutine(banner->CustomBanner(text, NEWS_SECONDS, NEWS_FONT_SIZE));
    co_await Until([&] { return banner->done; });
}

Routine Game::AnnounceRoundEnd(bool faultless) {
    const std::string text = Localized(faultless ? "Game_RoundCompleted" : "Game_RoundEnd");
    StartRoutine(banner->CustomBanner(text, NEWS_SECONDS, NEWS_FONT_SIZE));
    co_await Seconds(NEWS_SECONDS);
}

void Game::MarkRound(int round) {
    GameHeadband::MarkGraph(Localized("StartRound", std::to_string(round)), GameHeadband::STEP_MARK);
}

void Game::AddRoundScore(float score) {
    sumOfRoundScores += score;
    // Rounds not yet played count as 0: with 4 rounds, scores of 0.5 and 0.7 give 1.2 / 4 = 0.3,
    // so 30. A negative sum gives 0 here but is carried on as it is.
    levelScore = gameScore = std::max(sumOfRoundScores / static_cast<float>(MAX_ROUND()), 0.0f) * 100;
}

TableRow Game::LevelRow() const { return levelSys->GetLevelData(level - 1); }

// Rows lie level by level, with levels and rounds counted from 1: with MAXSUBLVL 4, round 2 of
// level 3 is row 4 * 2 + 2 - 1 = 9.
TableRow Game::RoundRow(int round) const { return levelSys->GetLevelData(MAXSUBLVL * (level - 1) + round - 1); }

void Game::QueueGameOver(int correct, int wrong) {
    using enum TrackEventType;
    QueueEvent(NUMCORRECT, correct);
    QueueEvent(NUMWRONG, wrong);
    QueueEvent(GAMEOVER);
}

void Game::QueueRoundScores(const RoundScores& scores) {
    using enum TrackEventType;
    QueueEvent(GAMESCORE_EEG, scores.game * 100);
    QueueEvent(ATTENTION_EEG, scores.attention * 100);
    QueueEvent(SPATIAL_EEG, scores.spatial * 100);
    QueueEvent(MEMORY_EEG, scores.memory * 100);
    QueueEvent(DECISION_EEG, scores.decision * 100);
    QueueEvent(MULTITASK_EEG, scores.multitask * 100);
}

void Game::QueueLevelScores(float difficulty, const RoundScores& scores) {
    using enum TrackEventType;
    QueueEvent(DIFFICULTY_EEG, difficulty * 100);
    // AddRoundScore has already multiplied this one by 100.
    QueueEvent(GAMESCORE_EEG, gameScore);
    QueueEvent(SPATIAL_EEG, scores.spatial * 100);
    QueueEvent(ATTENTION_EEG, scores.attention * 100);
    QueueEvent(MEMORY_EEG, scores.memory * 100);
    QueueEvent(DECISION_EEG, scores.decision * 100);
    QueueEvent(MULTITASK_EEG, scores.multitask * 100);
}
