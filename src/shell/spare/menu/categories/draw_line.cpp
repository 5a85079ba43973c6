/*
 * Morphs a line between arc and row. Init must come first, as it finds the menu that supplies the
 * points; UpdateLineAnimation then records targets and distances, and EveryFrame moves the points
 * until ResetLerp clears the start time. Arc, row and line need equal numbers of points, since
 * they are matched by index.
 */
#include "shell/spare/menu/categories/draw_line.h"

#include "engine/canvas/line_strip.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "shell/menu/categories/dynamic_button_alignment.h"

void DrawLine::Init(float _fracJourneyLimit) {
    menu = Scenes::Find<DynamicButtonAlignment>();
    f_fracJourneyLimit = _fracJourneyLimit;
    Get<LineStrip>()->points = menu->GetLinePointsPos(DynamicButtonAlignment::ARC);
}

void DrawLine::UpdateLineAnimation(bool tmpTarget) {
    // Repeating the running morph's target must not restart its clock.
    if (f_startTime && tmpTarget == b_IsTargetcircleToStraight) return;
    b_IsTargetcircleToStraight = tmpTarget;
    f_startTime = Clock::Now();
    targets = menu->GetLinePointsPos(tmpTarget ? DynamicButtonAlignment::ROW : DynamicButtonAlignment::ARC);
    Arr_JourneyLength.clear();
    for (size_t i = 0; i < targets.size(); ++i) {
        Arr_JourneyLength.push_back(glm::distance(Get<LineStrip>()->points.at(i), targets[i]));
    }
}

void DrawLine::EveryFrame() {
    if (!f_startTime) return;
    float covered = (Clock::Now() - *f_startTime) * f_speedOfAnimation;
    std::vector<Vec2>& points = Get<LineStrip>()->points;
    bool arrived = true;
    for (size_t i = 0; i < points.size(); ++i) {
        points[i] = Lerp(points[i], targets[i], Ratio(covered, Arr_JourneyLength[i]));
        // The longest way decides: 98 units at speed 49 with limit 1 take 2 s.
        arrived = arrived && covered >= f_fracJourneyLimit * Arr_JourneyLength[i];
    }
    if (arrived) ResetLerp();
}
