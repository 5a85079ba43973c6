/*
 * Animates up to three numbers from what is on display to their targets, and draws them as text,
 * dial or bars. The update methods set the targets and `StartCounting` notes the starting point
 * and time; `EveryFrame` then moves everything until the duration has passed. Hiding the gauge
 * clears the display but keeps the targets, so that `Redraw` can count up to them when it is shown
 * again.
 */
#include "analytics/gauges/gauge_graph.h"

#include <cmath>

#include "analytics/basic_tool.h"
#include "analytics/gauges/gauge_arc.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "shell/localization/localize_text.h"

namespace {

constexpr const char* NO_VALUE = "-";

}  // namespace

void GaugeGraph::UpdateScore(float val, float maxVal) {
    maxValue = maxVal;
    if (val < 0) {
        // Resets the target to -1, by which `Redraw` recognises that there is no value.
        counts[HIGHEST] = {};
        return Rest();
    }
    // Fractions are cut off, not rounded: 79.9 counts to 79.
    counts[HIGHEST].value = std::trunc(val);
    StartCounting();
}

void GaugeGraph::UpdateOverviewDisplay(float highestLevel, float averageLevel, float lastHighestLevel) {
    if (highestLevel <= 0) {
        counts = {};
        return Rest();
    }
    // A missing level gets the starting height as its target, so its bar does not move and its
    // label stays blank.
    auto whole = [&](float level) { return level > 0 ? std::trunc(level) : startBarHeightMultiplier; };
    counts[HIGHEST].value = whole(highestLevel);
    counts[AVERAGE].value = whole(averageLevel);
    counts[LOWEST].value = whole(lastHighestLevel);
    StartCounting();
}

void GaugeGraph::Redraw() {
    bool hasValue = counts[HIGHEST].value >= 0;
    if (barGraphParent) barGraphParent->SetActive(hasValue);
    if (scaleMark) scaleMark->SetActive(hasValue);
    if (emptyMark) emptyMark->SetActive(!hasValue);
    if (!hasValue) return;
    for (Count& count : counts) count.displayValue = 0;
    StartCounting();
}

void GaugeGraph::SetQuadrant(const std::string& messageKey) {
    if (quadrantText) quadrantText->UpdateKey(messageKey);
}

int GaugeGraph::GetHighestLevel() const { return Truncate(counts[HIGHEST].value); }

int GaugeGraph::GetAverageLevel() const { return Truncate(counts[AVERAGE].value); }

int GaugeGraph::GetLastHighestLevel() const { return Truncate(counts[LOWEST].value); }

void GaugeGraph::StartCounting() {
    // Starts from the number on display, so a new target in the middle of a count continues
    // without a jump.
    for (Count& count : counts) count.startValue = count.displayValue;
    startTime = Clock::RealNow();
    refresh = true;
}

void GaugeGraph::EveryFrame() {
    if (!refresh) return;
    float t = (Clock::RealNow() - startTime) / duration;
    // Smoothing twice makes the start and end gentler: a quarter of the way through, the progress
    // is about 0.16 after the first pass and 0.07 after the second.
    float progress = SmoothStep(SmoothStep(t));
    for (Count& count : counts) count.displayValue = Lerp(count.startValue, count.value, progress);

    for (int i = 0; i < std::ssize(barGraphs); ++i) ShowBar(i, progress);
    scoreText->text = Written(counts[HIGHEST].displayValue);
    if (graphValue) graphValue->SetFill(Ratio(counts[HIGHEST].displayValue, maxValue));
    // Tested after drawing, so the frame in which the time runs out is still drawn before the
    // counting stops.
    refresh = t < 1;
}

void GaugeGraph::ShowBar(int index, float progress) {
    // Bars are matched to the counts by index, in the order highest, average, lowest. A fourth bar
    // would make `at` throw.
    const Count& count = counts.at(index);
    auto bar = barGraphs[index];
    // Unlike the number, the bar grows from its starting height on every count. With the default
    // of -5 that is 130 - 125 = 5 units, and level 10 reaches 380.
    bar->size.y = BarHeightAt(Lerp(startBarHeightMultiplier, count.value, progress));
    bar->Get<Picture>()->color = BasicTool::GetBarColor(category, index);
    auto label = bar->Child(0)->Get<Label>();
    label->color = BasicTool::GetBarFontColor(category, index);
    label->text = count.value > 0 ? Written(count.displayValue) : "";
}

// Touches only what is displayed. The targets stay, and a caller that means to forget them does so
// first.
void GaugeGraph::Rest() {
    refresh = false;
    for (Count& count : counts) count.displayValue = 0;
    scoreText->text = NO_VALUE;
    if (graphValue) graphValue->SetFill(0);
    for (const Ref<Object>& bar : barGraphs) bar->size.y = BarHeightAt(startBarHeightMultiplier);
}

std::string GaugeGraph::Written(float number) const { return preformat + Numbers::Format(number, format) + postformat; }
