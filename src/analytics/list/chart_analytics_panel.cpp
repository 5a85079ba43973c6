/*
 * Fills a scroll view with the games that train one component. A request starts a routine that
 * waits a frame, clears the old rows, rewinds the scroll and copies the template once for each
 * game found in the overview's queried list. A row asks this panel for the gauge while it is being
 * filled, so `UpdateLevelsData` has to come first.
 */
#include "analytics/list/chart_analytics_panel.h"

#include <algorithm>

#include "analytics/gauges/gauge_analytics_panel.h"
#include "analytics/list/chart_list_element.h"
#include "engine/controls/scroll_view.h"
#include "shell/kit/texts.h"

namespace {

using GameLevel = GaugeAnalyticsPanel::GameLevel;

/// The overview names a game once for each component that it trains.
std::vector<GameLevel> GamesTraining(int category, const std::vector<GameLevel>& list) {
    std::vector<GameLevel> games;
    for (const GameLevel& game : list) {
        if (std::ranges::count(game.gameCategory, category) > 0 && std::ranges::count(games, game) == 0)
            games.push_back(game);
    }
    // Stable, so games of equal highest level keep the order of the queried list.
    std::ranges::stable_sort(games, std::greater(), &GameLevel::highestLevel);
    return games;
}

}  // namespace

void ChartAnalyticsPanel::DisplayGameList(int category) {
    Localize(categoryText, LookOf(static_cast<TarvelComponent>(category)).key);
    // Only the latest request counts: one still waiting for its frame is dropped.
    StopAllRoutines();
    StartRoutine(DisplayGameList_IEnum(category));
}

Routine ChartAnalyticsPanel::DisplayGameList_IEnum(int category) {
    co_await NextFrame();
    ClearElements();
    view->StopMovement();
    view->content->at.y = 0;

    const auto games = GamesTraining(category, gaugePanel->GetQueriedList());
    emptyText->SetActive(games.empty());
    for (const GameLevel& game : games) {
        Copy(chartListElementTemplate, view->content)
            ->Get<ChartListElement>()
            ->AddToList(category, game.gameId, game.highestLevel, game.gameSessionCount);
    }
}

void ChartAnalyticsPanel::ClearElements() {
    // Hidden, so that they take no room in the frame that they still live.
    for (const Ref<Object>& row : view->content->Children()) row->Hide();
    view->content->DestroyChildren();
}
