/*
 * Draws one component's history as a row of points. Periods are matched to the dots at the row's
 * end, those with a play become slots, and the slots decide the description, the scale and the
 * drawing. A routine then makes the row transparent, waits, links the points from oldest to newest
 * and fades them in. A new drawing stops the old routine, so that two fades do not compete.
 */
#include "analytics/chart/bar_graph_panel.h"

#include <algorithm>
#include <utility>

#include "analytics/basic_tool.h"
#include "analytics/chart/chart_scale.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/progress/main_game.h"
#include "server/profile.h"

namespace {

constexpr float DAYS_WIDTH = 4500;
constexpr float WEEKS_OR_MONTHS_WIDTH = 1850;
constexpr float DRAW_DELAY = 0.5f;
constexpr float FADE_IN_SECONDS = 0.5f;

GraphDisplayMode ChosenDisplay() {
    if (!Profile::instance->b_showLevel) return GraphDisplayMode::GameSession;
    return Profile::instance->b_showNumberOfSessions ? GraphDisplayMode::Both : GraphDisplayMode::Level;
}

}  // namespace

void BarGraphPanel::UpdateGraph(int category) {
    currentCategory = category;
    view->StopMovement();
    view->content->at.x = 0;
    UpdateCurrentGraph();
}

void BarGraphPanel::UpdateCurrentGraph() {
    if (!MainGame::instance) return;
    // Stored before the drawing, so AfterFrame redraws once when the day changes. Without a
    // MainGame it stays as it was, and AfterFrame tries again.
    todaysStart = DateTime::Today().ToUtc();
    bubble->Hide();
    object->size.x = graphMode == GraphMode::Daily ? DAYS_WIDTH : WEEKS_OR_MONTHS_WIDTH;
    std::vector<Slot> slots = FillSlots(ChartPeriod::Read(graphMode, currentCategory));
    Describe(slots);
    StopAllRoutines();
    StartRoutine(DrawBars(std::move(slots)));
}

void BarGraphPanel::AfterFrame() {
    if (DateTime::Today().ToUtc() != todaysStart) UpdateCurrentGraph();
}

void BarGraphPanel::ShowNewRecords(bool areComplete) {
    if (areComplete && object->IsShown()) UpdateCurrentGraph();
}

std::vector<BarGraphPanel::Slot> BarGraphPanel::FillSlots(const std::vector<ChartPeriod>& periods) {
    const GraphDisplayMode mode = ChosenDisplay();
    // Periods fill the end of the row: with 30 dots and 12 periods, 18 stay hidden and period 0
    // takes dot 18. There must be no more periods than dots, or the unsigned difference wraps.
    const size_t unused = dots.size() - periods.size();
    for (size_t i = 0; i < dots.size(); ++i) dots[i]->object->SetActive(i >= unused);

    std::vector<Slot> slots;
    int totalPlayCount = 0;
    // Goes from newest to oldest for the running total: 2, 3 and 5 plays, oldest first, become 10,
    // 8 and 5.
    for (size_t i = periods.size(); i-- > 0;) {
        const ChartPeriod& period = periods[i];
        dots[unused + i]->Clear(period.label);
        // A period without a play keeps its label but gets no slot, so the line passes over it.
        if (period.highestLevel < 1) continue;
        totalPlayCount += period.playCount;
        const int sessions = useTotalPlayCount ? totalPlayCount : period.playCount;
        slots.push_back({dots[unused + i],
                         {.mode = mode,
                          .value = mode == GraphDisplayMode::Level ? period.highestLevel : sessions,
                          .level = period.highestLevel,
                          .gameID = period.gameId}});
    }
    // DrawBars needs the oldest first, to link each point to the one before it and to find the
    // newest at the back.
    std::ranges::reverse(slots);
    return slots;
}

int BarGraphPanel::ScaleOf(const std::vector<Slot>& slots) const {
    int largest = 0;
    for (const Slot& slot : slots) largest = std::max(largest, slot.reading.value);
    // A lone point keeps to the lower half.
    const int headroom = slots.size() < 2 ? 2 : 1;

    const GraphDisplayMode mode = ChosenDisplay();
    if (mode == GraphDisplayMode::Level) return headroom * Constants::MAX_LEVEL;
    // The levels are drawn against MAX_LEVEL, so the sessions' scale goes no lower and small
    // counts are measured against it too.
    if (mode == GraphDisplayMode::Both) return std::max(headroom * largest, Constants::MAX_LEVEL);
    return useTotalPlayCount ? headroom * largest : largest;
}

void BarGraphPanel::Describe(const std::vector<Slot>& slots) {
    float sum = 0;
    for (const Slot& slot : slots) sum += static_cast<float>(slot.reading.value);
    const float average = Ratio(sum, static_cast<float>(slots.size()));
    descriptionText->text = BasicTool::GetCurrentDescriptionText(currentCategory, average, dayApart);
    emptyText->SetActive(slots.empty());
    scale->object->SetActive(!slots.empty());
}

Routine BarGraphPanel::DrawBars(std::vector<Slot> slots) {
    auto panel = Get<OpacityGroup>();
    const int maxValue = ScaleOf(slots);
    scale->Show(ChosenDisplay(), maxValue);
    // Stays at 0 through the delay, so the points start to rise unseen.
    panel->alpha = 0;
    co_await Seconds(DRAW_DELAY);

    Ref<BasicLineConnector> previous;
    for (Slot& slot : slots) {
        slot.reading.maxValue = maxValue;
        slot.dot->UpdateGraph(slot.reading, previous, slot.dot == slots.back().dot);
        previous = slot.dot;
    }
    while (panel->alpha < 1) {
        panel->alpha = MoveTowards(panel->alpha, 1, Clock::FrameTime() / FADE_IN_SECONDS);
        co_await NextFrame();
    }
}
