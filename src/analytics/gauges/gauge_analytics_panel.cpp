/*
 * Condenses the recent plays into three levels for each of five components and hands them to the
 * gauges. Showing the panel or returning from a pause starts a routine that waits for the records,
 * gathers one entry for each game in `gameLevel`, and then fills gauge after gauge from it.
 * `queriedList` collects the entries on the way, and whether it is empty decides between legend
 * and invitation.
 */
#include "analytics/gauges/gauge_analytics_panel.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "analytics/counted_play.h"
#include "analytics/gauges/gauge_graph.h"
#include "engine/math/maths.h"
#include "gameframework/progress/main_game.h"
#include "shell/widgets/loading/analytics_loading_bar.h"

namespace {

constexpr int DAYS = 30;

/// Plays of levels that are not open do not count, but for the last level. 0 if none counts.
int HighestLevelAmong(const std::vector<int>& levels, int openLevel) {
    int highest = 0;
    for (int level : levels) {
        // With level 5 open, plays of levels 3, 5 and 7 give 5, unless 7 is the last level.
        if (level <= openLevel || level == Constants::MAX_LEVEL) highest = std::max(highest, level);
    }
    return highest;
}

}  // namespace

std::string GaugeAnalyticsPanel::GetScoreDescription(float score) {
    // Each step covers 20 points and includes its upper end: 20 gives `ScoreDesc_0`, 70 gives
    // ceil(3.5) = 4 and so `ScoreDesc_3`. The clamp puts a score of 0 into the lowest step.
    return "ScoreDesc_" + std::to_string(std::clamp(Truncate(std::ceil(score / 20)), 1, 5) - 1);
}

void GaugeAnalyticsPanel::WhenShown() {
    if (infoObj) infoObj->Show();
    if (MainGame::instance) UpdateScoreView();
}

void GaugeAnalyticsPanel::WhenHidden() {
    if (infoObj) infoObj->Hide();
}

void GaugeAnalyticsPanel::WhenPaused(bool paused) {
    if (!paused && MainGame::instance) UpdateScoreView();
}

void GaugeAnalyticsPanel::UpdateScoreView() { StartRoutine(UpdateWhenSynchronised()); }

Routine GaugeAnalyticsPanel::UpdateWhenSynchronised() {
    // By the next frame the gauges have been created and, after a pause, the database is open again.
    co_await NextFrame();
    co_await Until([] { return CountedPlay::AreReady(); });
    // Checked again, since the wait may have lasted many frames. Without a game the entries
    // gathered earlier are shown.
    if (MainGame::instance) {
        if (ALBar) ALBar->disable();
        CollectGameLevels();
    }
    // `ShowComponent` only appends, so the list has to start empty. A game that trains two
    // components ends up in it twice.
    queriedList.clear();
    int component = 0;
    // The position in this list is the component's number, and it must agree with the numbers in
    // `gameCategory`.
    for (const Ref<GaugeGraph>& gauge : {attentionGauge, spatialGauge, decisionGauge, memoryGauge, multitaskGauge}) {
        ShowComponent(component++, gauge);
        // Has to follow the new values: it chooses between the bars and the empty mark by them,
        // and lets the count begin at 0.
        gauge->Redraw();
    }
    if (legend) legend->SetActive(!queriedList.empty());
    if (invitation) invitation->SetActive(queriedList.empty());
}

void GaugeAnalyticsPanel::CollectGameLevels() {
    const DateTime today = DateTime::Today();
    std::map<int, std::vector<int>> levelsByGame;
    for (const CountedPlay& play : CountedPlay::Between(today.AddDays(-DAYS), today))
        levelsByGame[play.gameId].push_back(play.level);

    gameLevel.clear();
    for (const auto& [id, levels] : levelsByGame) {
        int highest = HighestLevelAmong(levels, MainGame::instance->StatsOf(id).level);
        // A game whose plays were all of levels that do not count is left out altogether. For the
        // others, the session count below includes such plays.
        if (highest == 0) continue;
        gameLevel.push_back({id, MainGame::GetGameCode(id), MainGame::instance->GetCategory(id), highest,
                             static_cast<int>(levels.size())});
    }
}

void GaugeAnalyticsPanel::ShowComponent(int component, Ref<GaugeGraph> gauge) {
    std::vector<GameLevel> games;
    std::ranges::copy_if(gameLevel, std::back_inserter(games),
                         [&](const GameLevel& game) { return std::ranges::count(game.gameCategory, component) > 0; });
    // Level 6 with 2 plays comes before level 5 with 9. Being stable, the sort leaves full equals
    // in the order of their ids.
    std::ranges::stable_sort(games, std::greater(),
                             [](const GameLevel& game) { return std::pair(game.highestLevel, game.gameSessionCount); });
    queriedList.insert(queriedList.end(), games.begin(), games.end());

    float sum = 0;
    for (const GameLevel& game : games) sum += static_cast<float>(game.highestLevel);
    float highest = games.empty() ? 0 : static_cast<float>(games.front().highestLevel);
    // A single game has no separate lowest level; 0 keeps that bar at its starting height.
    float lowest = games.size() < 2 ? 0 : static_cast<float>(games.back().highestLevel);
    gauge->SetQuadrant(games.empty() ? "Progress_NotPlayed" : GetScoreDescription(highest * 10));
    // Levels 6, 4 and 3 show 6 as the highest, 13 / 3 rounded up to 5 as the average, and 3 as the
    // lowest.
    gauge->UpdateOverviewDisplay(highest, std::ceil(Ratio(sum, static_cast<float>(games.size()))), lowest);
}
