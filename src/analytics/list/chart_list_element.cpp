/*
 * Fills one row of the game list. The picture, title and mark are set at once, the bar is tinted
 * by comparing the level with the list's gauge, and a routine then counts the numbers and the bar
 * up together.
 */
#include "analytics/list/chart_list_element.h"

#include "analytics/basic_tool.h"
#include "analytics/gauges/gauge_graph.h"
#include "analytics/list/chart_analytics_panel.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/constants.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_info.h"

void ChartListElement::AddToList(int category, int gameID, int level, int sessions) {
    // Icons and colours are looked up by the ID less one, titles by the ID itself.
    gameIcon->image = GameInfo::instance->GetGameIcon(gameID - 1);
    gameName->text = GameInfo::instance->GetGameTitle(gameID);
    diamond->color = GameInfo::instance->GetGameColorCode(gameID - 1);
    AssignBarColor(category, level);
    StartRoutine(Increment(static_cast<float>(level), static_cast<float>(sessions)));
}

void ChartListElement::AssignBarColor(int category, int level) {
    const Ref<GaugeGraph> gauge = list->GetUpdatedLevelsData();
    // The highest is tested first, so a gauge whose two levels are equal gives tint 0.
    const int bar = level == gauge->GetHighestLevel() ? 0 : level == gauge->GetLastHighestLevel() ? 2 : 1;
    gameBarLevel->color = BasicTool::GetBarColor(category, bar);
}

Routine ChartListElement::Increment(float level, float sessions) {
    const float start = Clock::RealNow();
    // Tested after the texts are written, so the pass that reaches 1 still shows the full values.
    for (float share = 0; share < 1;) {
        share = SmoothStep(SmoothStep(Clock::RealNow() - start));
        gameBarLevel->object->anchors.max.x = share * level / Constants::MAX_LEVEL;
        gameLevel->text = std::to_string(Truncate(share * level));
        gameSessionCount->text = Localized("Progress_SessionCount", std::to_string(Truncate(share * sessions)));
        co_await NextFrame();
    }
}
