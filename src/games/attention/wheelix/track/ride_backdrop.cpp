#include "games/attention/wheelix/track/ride_backdrop.h"

#include <fmt/format.h>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

/// Of the pictures that repeat.
constexpr float WIDTH = 2560;
/// By how much the sky and the hills slide for each unit ridden.
constexpr float SKY_SLIDE = 1;
constexpr float HILLS_SLIDE = 9;
/// The same for each second: the clouds also move while the bicycle stands.
constexpr float CLOUD_DRIFT = 7.5f;

constexpr int PLACES = 4;
constexpr Vec2 PLACE_SIZE{900, 260};
constexpr float PLACE_PITCH = 1150;
/// Their alpha, which tells them from what lies on the track.
constexpr float HAZE = 0.72f;
/// From the bottom, so that they stand on the hills above the track.
constexpr float PLACE_FOOT = 212;

float ShareOfWidth(float slid) { return Repeat(slid / WIDTH, 1); }

}  // namespace

void RideBackdrop::Show(int skyNumber, Color grass) {
    const Color light = SEASONS.at(skyNumber).light;
    sky->image = fmt::format("./art/sky_{}.svg", skyNumber);
    clouds->color = light;
    hills->color = Lerp(grass, light, 0.62f);
    const std::vector<int> order = Chance::Order(PLACES);
    for (int i = 0; i < PLACES; ++i) {
        places[i]->image = fmt::format("./art/place_{}.svg", order[i]);
        places[i]->color = light.WithAlpha(HAZE);
    }
}

void RideBackdrop::SlideTo(float distance) {
    sky->textureOffset.x = ShareOfWidth(distance * SKY_SLIDE);
    clouds->textureOffset.x = ShareOfWidth(distance * SKY_SLIDE + Clock::Now() * CLOUD_DRIFT);
    hills->textureOffset.x = ShareOfWidth(distance * HILLS_SLIDE);
    for (int i = 0; i < PLACES; ++i) {
        const float ahead = static_cast<float>(i + 1) * PLACE_PITCH - distance * HILLS_SLIDE;
        places[i]->object->at.x = Repeat(ahead, PLACES * PLACE_PITCH) - PLACE_SIZE.x;
    }
}

Ref<RideBackdrop> AddRideBackdrop(Ref<Object> parent) {
    auto backdrop = parent->AddChild("Backdrop", Filling())->Add<RideBackdrop>();
    const auto addPicture = [&](const char* name, const char* image, const Placement& placement) {
        auto picture = AddShape(backdrop->object, name, Color::White, 0, placement);
        picture->image = image;
        return picture;
    };
    backdrop->sky = addPicture("Sky", "", {.size = {WIDTH, 960}});
    backdrop->clouds = addPicture("Clouds", "./art/clouds.svg", {.size = {WIDTH, 480}, .pivot = Vec2(0.5f, 0)});
    backdrop->hills = addPicture("Hills", "./art/hills.svg", {.size = {WIDTH, 440}, .anchors = Anchors::Bottom});
    for (int i = 0; i < PLACES; ++i) {
        backdrop->places.push_back(
            addPicture("Place", "", {.at = {0, PLACE_FOOT}, .size = PLACE_SIZE, .anchors = Anchors::BottomLeft}));
    }
    return backdrop;
}
