/*
 * Draws a play's attention and workload curves, with markers for its events, along a time axis
 * that can be scrolled. populateTimeGraph settles the scale first, because PointAt turns seconds
 * and percent into positions with the timeInterval set there, and both curves and the markers go
 * through PointAt. The labels follow, since their last position tells how far the plot must grow.
 * The objects drawn come from pools that are refilled from the start at every drawing, so Finish
 * must follow the last Next.
 */
#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "headband/displays/timeline/interesting_button.h"
#include "headband/displays/timeline/round_stage_time_divider.h"

namespace {

constexpr float ZOOMED_OUT_LINE_WIDTH = 4;
constexpr float SHORTEST_INTERVAL = 0.5f;
/// Up to this, attention counts as not measured.
constexpr float NO_ATTENTION = 1;

/// The curve rises from 0 to its first sample, and stays at its last.
float ValueAt(const RoundStageTimeDivider::Curve& curve, double time) {
    // Finds the first sample not earlier than `time` and interpolates from the one before it. With
    // 40 at 5 s and 80 at 10 s, 7.5 s gives 60, and 2.5 s gives 20 on the way up from 0.
    const auto end = std::ranges::lower_bound(curve, time, {}, &EEGHandler::valueTime::time);
    // back() needs a curve with at least one sample, which HasEnoughData has checked for both
    // curves before anything is plotted.
    if (end == curve.end()) return curve.back().value;
    const EEGHandler::valueTime start = end == curve.begin() ? EEGHandler::valueTime() : end[-1];
    return Lerp(start.value, end->value,
                Ratio(static_cast<float>(time - start.time), static_cast<float>(end->time - start.time)));
}

}  // namespace

Ref<Object> RoundStageTimeDivider::Pool::Next() {
    if (used == copies.size()) copies.push_back(Copy(original));
    // A reused copy may have been hidden by an earlier Finish.
    copies[used]->Show();
    return copies[used++];
}

// Hides what a longer drawing before has left over: if that took 9 copies and this one 7, the last
// two vanish. Setting `used` to 0 lets the next drawing reuse the copies instead of adding new
// ones.
void RoundStageTimeDivider::Pool::Finish() {
    for (; used < copies.size(); ++used) copies[used]->Hide();
    used = 0;
}

bool RoundStageTimeDivider::HasEnoughData() const {
    const auto carriesMarkers = [&](const Curve& curve) {
        // A curve of a single sample will do only for a single marker that is not later than it: a
        // sample at 5 s carries a marker at 2.5 s, but not one at 7 s.
        if (curve.size() != 1) return !curve.empty();
        return grabInterestingGraph.size() == 1 && grabInterestingGraph[0].time <= curve[0].time;
    };
    return !grabInterestingGraph.empty() && carriesMarkers(grabGraph) && carriesMarkers(grabGraphMW);
}

void RoundStageTimeDivider::populateTimeGraph() {
    ShowGraph(HasEnoughData());
    if (!HasEnoughData()) return Log::Info("Not Enough Data");

    const float total = PlayedSeconds();
    // Zoomed out, one interval spans the whole play: 35 s give an interval of 36, so the axis has
    // just the labels for 0 and 36. This must be set before PlotSeconds and PointAt, which both
    // use it.
    timeInterval = isZoomOut ? total + 1 : ZoomedInterval();
    lineWidth = isZoomOut ? ZOOMED_OUT_LINE_WIDTH : originalLineWidth;
    // The plot grows by the distance that its last label lies beyond the screen's end, and by
    // nothing if it fits.
    growGraph(std::max(PlotSeconds(total) - endOfScreen->LocalPosition().x, 0.0f));
    brainGaugeMask->Get<ScrollView>()->SetScrollPosition({0, 0});
    thresholdLine->at.y = PointAt(0, EEGHandler::EEG_MIN_ATTENTION_THRESHOLD).y;

    plotMWGraph();
    plotAttentionGraph();
    plotInteresting();
    for (Pool* pool : {&lineList, &lineListMW, &interestingList, &verticalLineList, &xAxisTextList}) pool->Finish();
    stillChangingResolution = false;
}

float RoundStageTimeDivider::PlayedSeconds() const {
    // The last entries are taken as the latest, and both lists must hold one. A marker may come
    // after the last attention sample, and the axis has to reach it too.
    return static_cast<float>(std::max(grabGraph.back().time, grabInterestingGraph.back().time));
}

// The lower bound also keeps the loop in PlotSeconds finite, as an interval of 0 would never get
// past the total.
float RoundStageTimeDivider::ZoomedInterval() const { return std::max(originalTimeInterval, SHORTEST_INTERVAL); }

bool RoundStageTimeDivider::ZoomingWidens() const {
    const float intervalWidth = spaceMeasuring->LocalPosition().x - origin.x;
    // Compares the width that the play would take zoomed in with the width of the screen. 60 s at
    // 5 s an interval are 12 interval widths.
    return PlayedSeconds() / ZoomedInterval() * intervalWidth > endOfScreen->LocalPosition().x - origin.x;
}

void RoundStageTimeDivider::growGraph(float growAmount) {
    thisObject->size.x = growAmount;
    dragHint->SetActive(growAmount >= 1);
}

Vec2 RoundStageTimeDivider::PointAt(double time, float percent) const {
    // With an interval of 5 s, 7.5 s lie one and a half benchMarkHOffset right of the origin, and
    // 50 percent half of benchMarkVOffset above it.
    return origin + Vec2(static_cast<float>(time) / timeInterval * benchMarkHOffset, benchMarkVOffset / 100 * percent);
}

float RoundStageTimeDivider::PlotSeconds(float total) {
    float x = origin.x;
    for (float seconds = 0;; seconds += timeInterval, x += benchMarkHOffset) {
        // The last label is the first one beyond the total, so the curves end before it. 12 s at
        // an interval of 5 give labels at 0, 5, 10 and 15, and the position of 15 is returned.
        const bool isLast = seconds > total;
        const Ref<Object> label = xAxisTextList.Next();
        label->Get<Label>()->text = seconds < 1 && !isLast ? "0s" : std::to_string(Truncate(seconds));
        label->at.x = x;
        if (isLast) return x;
    }
}

void RoundStageTimeDivider::plotMWGraph() {
    Vec2 start = origin;
    for (const EEGHandler::valueTime& sample : grabGraphMW) {
        // Workload runs from 0 to 1 and attention from 0 to 100; the factor puts both on one
        // scale.
        const Vec2 end = PointAt(sample.time, sample.value * 100);
        plotLine(lineListMW.Next(), start, end);
        start = end;
    }
}

void RoundStageTimeDivider::plotAttentionGraph() {
    const Color usual = lineList.original->Get<Picture>()->color;
    Vec2 start = origin;
    for (size_t i = 0; i < grabGraph.size(); ++i) {
        const Vec2 end = PointAt(grabGraph[i].time, grabGraph[i].value);
        // Both ends must be unmeasured. Of 80, 0, 0, 55 only the stretch between the zeros takes
        // the other colour, while the fall to 0 and the rise from it keep the usual one.
        const bool isUnmeasured = i > 0 && std::max(grabGraph[i - 1].value, grabGraph[i].value) <= NO_ATTENTION;
        const Ref<Object> segment = lineList.Next();
        // The colour is set in both cases, because a reused segment still has that of the drawing
        // before.
        segment->Get<Picture>()->color = isUnmeasured ? NO_ATTENTION_COLOR : usual;
        plotLine(segment, start, end);
        start = end;
    }
}

void RoundStageTimeDivider::plotLine(Ref<Object> segment, Vec2 start, Vec2 end) const {
    const Vec2 way = end - start;
    const float angle = std::atan2(way.y, way.x);
    segment->rotation = Degrees(angle);
    // Its round ends reach beyond both points, and so close the joints.
    segment->size = {glm::length(way) + lineWidth, lineWidth};
    // Half of the added length goes before the start, the other half stays behind the end. From
    // (0, 0) to (30, 40) with a width of 4, the segment is 54 long and begins at (-1.2, -1.6).
    segment->at = start - Vec2(std::cos(angle), std::sin(angle)) * lineWidth / 2.0f;
}

void RoundStageTimeDivider::plotInteresting() {
    Ref<Object> previous;
    for (const EEGHandler::interesting& event : grabInterestingGraph) {
        const Ref<Object> marker = interestingList.Next();
        const auto button = marker->Get<interestingButton>();
        button->pumpText(event.eventName);
        button->swapImages(event.eventType);
        button->changeColor(event.eventColor);
        // The marker's line rises to the higher of the two curves: attention 60 and workload 0.7
        // give 70.
        const float higher = std::max(ValueAt(grabGraph, event.time), 100 * ValueAt(grabGraphMW, event.time));
        plotInterestingObj(marker, PointAt(event.time, higher));

        // It lies over the one before, and must not take the taps on that one's bead.
        const float fullWidth = interestingList.original->size.x;
        // The gap can be measured only after plotInterestingObj has placed the marker. With a bead
        // of 20 and a full width of 120, a gap of 30 gives 30, and a gap of 5 still gives 20. The
        // bead must not be wider than the full width, or std::clamp is undefined.
        marker->size.x =
            previous ? std::clamp(marker->at.x - previous->at.x, interestingButton::BEAD, fullWidth) : fullWidth;
        previous = marker;
    }
}

void RoundStageTimeDivider::plotInterestingObj(Ref<Object> marker, Vec2 onCurve) {
    constexpr float BELOW_CURVE = 4;
    marker->at = {onCurve.x, origin.y};
    const Ref<Object> connector = verticalLineList.Next();
    connector->at = marker->at;
    // The connector stops 4 short of the curve: a point 50 above the axis gives a height of 46,
    // and one less than 4 above it gives 0.
    connector->size.y = std::max(onCurve.y - BELOW_CURVE - origin.y, 0.0f);
}
