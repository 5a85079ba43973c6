/*
 * Draws a burst of 60 beads without storing any of them. The only state is the time since it was
 * shown, and `Paint` works out each bead's angle, speed, size and place from its number and that
 * time. So hiding and showing it again plays the same burst from the start.
 */
#include "gameframework/feedback/bead_burst.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/render/painter.h"
#include "shell/kit/palette.h"

namespace {

constexpr int BEADS = 60;
constexpr float GRAVITY = 800;
constexpr float SLOWEST = 300;
constexpr float FASTEST = 1100;
constexpr float SMALLEST = 14;
constexpr float LARGEST = 30;
constexpr float EDGE = 5;

/// From 0 to 1, and different for each bead and question.
float Scatter(int bead, float question) {
    // The part after the point is kept: with 0.618, bead 0 gets 0.618 and bead 1, from 1.236, gets
    // 0.236. Each question has its own factor, so that size and speed don't follow the angle.
    const float turns = static_cast<float>(bead + 1) * question;
    return turns - std::floor(turns);
}

}  // namespace

void BeadBurst::EveryFrame() { seconds += Clock::FrameTime(); }

void BeadBurst::Paint(Painter& painter, const Rect& bounds) const {
    const Vec2 start = bounds.Centre();
    for (int bead = 0; bead < BEADS; ++bead) {
        // In degrees, where 90 is straight up, so the beads start upwards in a fan.
        const float angle = Radians(Lerp(20, 160, Scatter(bead, 0.618f)));
        const float speed = Lerp(SLOWEST, FASTEST, Scatter(bead, 0.414f));
        // The path of a throw: the start speed times the time, less the fall. After half a second
        // the fall is 400 × 0.25 = 100.
        const Vec2 place =
            start + speed * seconds * Vec2(std::cos(angle), std::sin(angle)) - Vec2(0, GRAVITY / 2 * seconds * seconds);
        const Vec2 radius(Lerp(SMALLEST, LARGEST, Scatter(bead, 0.732f)));
        const ComponentLook look = LookOf(TarvelComponent{bead % 5});
        // The edge is painted first and 5 lower, so the face covers all but a rim at the bottom.
        for (auto [paint, drop] : {std::pair(look.edge, EDGE), std::pair(look.face, 0.0f)}) {
            const Vec2 middle = place - Vec2(0, drop);
            painter.Draw(Shape{.box = {middle - radius, middle + radius}, .color = paint, .radius = radius.x});
        }
    }
}

Ref<Object> AddBeadBurst(Ref<Object> parent) {
    auto burst = parent->AddChild("Cheer", Filling());
    burst->Hide();
    burst->Add<BeadBurst>();
    return burst;
}
