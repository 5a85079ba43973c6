/*
 * Sets boats and whales on a map and sways each about its home. The pose is worked out afresh from
 * the home and the clock, so no error adds up over the frames.
 */
#include "games/spatial/zonivar/map/sea_traveller.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "shell/kit/kit.h"

namespace {

constexpr float REACH = 16;
/// Radians a second
constexpr float PACE = 0.4f;
constexpr float ROCKING = 5;
constexpr float OPACITY = 0.75f;

// Where the sea is wide enough
constexpr Vec2 BOATS[] = {{-144, 88}, {336, -160}, {-584, -32}, {640, 80}, {-88, -184}, {-400, -184}};
constexpr Vec2 WHALES[] = {{-184, 16}, {280, -184}, {-592, 112}, {672, -66}, {-672, -176}, {8, -256}};

void AddTraveller(Ref<Object> map, const char* image, Vec2 home, Vec2 size) {
    auto picture = AddShape(map, "SeaTraveller", Color::White.WithAlpha(OPACITY), 0, {.at = home, .size = size});
    picture->image = image;
    picture->object->Add<SeaTraveller>()->home = home;
}

}  // namespace

void SeaTraveller::EveryFrame() {
    // Each is on a way of its own.
    const float way = PACE * Clock::Now() + home.x;
    object->at.x = home.x + REACH * std::sin(way);
    // The cosine has the sign of the speed, so the picture is mirrored on the way back. Four times
    // the cosine, clamped, keeps it at full width until near the ends, where it narrows and turns
    // over: a cosine of 0.1 gives 0.4.
    object->scale.x = std::clamp(4 * std::cos(way), -1.0f, 1.0f);
    object->rotation = ROCKING * std::sin(5 * way);
}

void AddSeaTravellers(Ref<Object> map) {
    for (Vec2 home : BOATS) AddTraveller(map, "./art/boat.svg", home, {40, 40});
    for (Vec2 home : WHALES) AddTraveller(map, "./art/whale.svg", home, {60, 40});
}
