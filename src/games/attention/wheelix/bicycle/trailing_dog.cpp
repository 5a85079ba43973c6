/*
 * Moves the dog after the bicycle by chasing a target in each frame. PlaceToBe gives the target,
 * the distance to it gives the pace, and LeapAt gives the height for the new x. As that height
 * depends on x alone, no leap has to be started or ended.
 */
#include "games/attention/wheelix/bicycle/trailing_dog.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "shell/kit/kit.h"

namespace {

constexpr float DISTANCE = 5;
constexpr float TOP_SPEED = 24;
/// In speed for each unit that it is behind.
constexpr float ZEAL = 7;
/// It keeps that far from an obstacle's middle, or is in the air.
constexpr float LEAP = 5;
constexpr float LEAP_HEIGHT = 3.2f;
constexpr float STRIDE = 1.5f;
constexpr int SITTING = 2;

}  // namespace

void TrailingDog::EveryFrame() {
    // Being 2 units behind gives a pace of 14. It isn't negative, so a dog ahead of its target
    // waits instead of running back.
    const float pace = std::clamp((PlaceToBe() - object->at.x) * ZEAL, 0.0f, TOP_SPEED);
    const float x = object->at.x + pace * Clock::FrameTime();
    const RideTrack& track = mainScript->track;
    object->at = {x, track.HeightAt(x) + LeapAt(x)};
    object->rotation = Degrees(std::atan(track.HeightAt(x + 1) - track.HeightAt(x - 1)) / 2);
    // The remainder must not be negative: the dog starts at -6, and without abs an x of -2 would
    // ask for picture -1.
    const int stride = LeapAt(x) > 0 ? 0 : static_cast<int>(std::abs(x) / STRIDE) % 2;
    picture->image = fmt::format("./art/dog_{}.svg", pace < 1 ? SITTING : stride);
}

float TrailingDog::PlaceToBe() const {
    const float place = mainScript->bicycle->object->at.x - DISTANCE;
    // With an obstacle at 100, the target stays at 95 while the bicycle rides from 100 to 110, and
    // then moves on to 105.
    for (const RideTrack::Obstacle& obstacle : mainScript->track.obstacles)
        if (std::abs(place - obstacle.place.x) < LEAP) return obstacle.place.x - LEAP;
    return place;
}

float TrailingDog::LeapAt(float x) const {
    float height = 0;
    for (const RideTrack::Obstacle& obstacle : mainScript->track.obstacles) {
        const float share = (x - obstacle.place.x) / LEAP;
        // A parabola: 3.2 over the middle, 2.4 at 2.5 units from it and 0 at 5. Farther out it is
        // negative, and the 0 from above wins.
        height = std::max(height, LEAP_HEIGHT * (1 - share * share));
    }
    return height;
}

Ref<TrailingDog> AddTrailingDog(Ref<Object> track, Ref<Game_Wheelix> game) {
    auto picture =
        AddPicture(track, "Dog", "", {.at = {-DISTANCE - 1, 0}, .size = {3.8f, 3}, .pivot = Vec2(0.5f, 0.05f)});
    auto dog = picture->object->Add<TrailingDog>();
    dog->mainScript = game;
    dog->picture = picture;
    return dog;
}
