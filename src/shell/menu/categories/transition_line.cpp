/*
 * Bends a strip of points towards the arc or the row that the menu above it gives.
 * `UpdateLineAnimation` notes the target and the time, `EveryFrame` moves the points, and
 * `ResetLine` puts them on the target exactly.
 */
#include "shell/menu/categories/transition_line.h"

#include <algorithm>

#include "engine/canvas/line_strip.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/menu/categories/dynamic_button_alignment.h"

std::vector<Vec2> TransitionLine::Targets() const {
    auto menu = object->GetAbove<DynamicButtonAlignment>();
    std::vector<Vec2> points =
        menu->GetLinePointsPos(b_IsTargetcircleToStraight ? DynamicButtonAlignment::ROW : DynamicButtonAlignment::ARC);
    std::ranges::reverse(points);
    return points;
}

void TransitionLine::ResetLine() {
    f_startTime.reset();
    Get<LineStrip>()->points = Targets();
}

void TransitionLine::UpdateLineAnimation(bool toStraight) {
    b_IsTargetcircleToStraight = toStraight;
    if (!f_startTime) f_startTime = Clock::Now();
}

void TransitionLine::EveryFrame() {
    if (!f_startTime) return;
    float progress = (Clock::Now() - *f_startTime) * 0.5f;
    // With a limit of 1 a morph lasts 2 seconds.
    if (progress >= f_fracJourneyLimit) return ResetLine();

    std::vector<Vec2> targets = Targets();
    std::vector<Vec2>& points = Get<LineStrip>()->points;
    // Each step starts from the last one's result, so the points close in faster than `progress`
    // grows.
    for (size_t i = 0; i < points.size(); ++i) points[i] = Slerp(points[i], targets[i], progress);
}
