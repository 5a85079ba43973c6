/*
 * Moves a plane along a quadratic curve, one step a frame, and lengthens the line behind it.
 * Points count from the object's own place, so that has to be set before a flight.
 */
#include "games/spatial/zonivar/map/draw_curveline.h"

#include <cmath>

#include "engine/canvas/line_strip.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

/// Every flight sets out towards it.
constexpr Vec2 CONTROL_POINT{-100, 50};

}  // namespace

Routine DrawCurveline::UpdateWave(Vec2 endPoint, float maxTimer) {
    line->points = {Vec2()};
    endpoint->Show();
    for (float t = 0; t < 1;) {
        t = Clamp01(t + Clock::FrameTime() / maxTimer);
        const Vec2 behind = Lerp(Vec2(), CONTROL_POINT, t);
        const Vec2 ahead = Lerp(CONTROL_POINT, endPoint, t);
        endpoint->at = Lerp(behind, ahead, t);
        // Both helper points lie on the curve's tangent, so the way between them is the plane's
        // heading.
        endpoint->rotation = Degrees(std::atan2(ahead.y - behind.y, ahead.x - behind.x));
        if (endpoint->at != line->points.back()) line->points.push_back(endpoint->at);
        co_await NextFrame();
    }
}

void DrawCurveline::ClearMesh() {
    line->points.clear();
    endpoint->at = {};
    endpoint->Hide();
}
