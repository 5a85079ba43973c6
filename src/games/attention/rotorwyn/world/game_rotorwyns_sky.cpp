/*
 * Fills and moves the background of a level. AddRescueSky makes the objects, CreateCloud gives
 * them the look of the level, and AfterFrame keeps them with the view. Since the parent follows
 * the view, places beneath it are relative to the view, and each layer is shifted back by a small
 * share of the way flown from the base. The helicopter is set from outside and must be there
 * before clouds drift.
 */
#include "games/attention/rotorwyn/world/game_rotorwyns_sky.h"

#include <fmt/format.h>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/world/world_view.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/rescue_map.h"
#include "shell/kit/kit.h"

namespace {

constexpr float START_CLOUDPOS = -60;
constexpr float END_CLOUDPOS = 60;
constexpr float CLOUD_RETURN = 65;
constexpr float MIN_ClOUDDISTX = 6;
constexpr float MAX_ClOUDDISTX = 11;
constexpr float MIN_ClOUDDISTY = 7;
constexpr float MAX_ClOUDDISTY = 21;
constexpr float CLOUD_SPEED = 0.5f;
constexpr int CLOUD_LOOKS = 4;

/// How far each layer slides for each unit flown, and how it looks.
struct CloudLayer {
    float slide;
    float scale;
    float alpha;
};
constexpr CloudLayer CLOUD_LAYERS[] = {{0.04f, 0.55f, 0.55f}, {0.09f, 0.9f, 0.95f}};

/// In shares of its picture for each unit flown.
constexpr float SKYLINE_SLIDE = 0.003f;
constexpr Vec2 SKYLINE_SIZE{96, 20};
/// Among buildings the skyline stands so much lower.
constexpr float f_position_ground = -7;
// Indexed by the sky, like the skyline pictures, so a further sky needs a colour here and a
// picture of its own.
constexpr Color SKY_COLORS[] = {Color::Hex(0xBDEFE7), Color::Hex(0xC6E6F8), Color::Hex(0xFFE2C6)};

/// Never in the same whole unit as the one before.
float DrawCloudHeight(float previous) {
    // The number of draws is limited so that bad luck cannot hold up the level. The fallback is
    // sure to be in another whole unit, but may pass the upper bound: 20.5 gives 21.5.
    constexpr int DRAWS = 20;
    for (int draw = 0; draw < DRAWS; ++draw) {
        const float height = Chance::Between(MIN_ClOUDDISTY, MAX_ClOUDDISTY);
        if (Truncate(height) != Truncate(previous)) return height;
    }
    return previous + 1;
}

}  // namespace

void Game_Rotorwyns_Sky::CreateCloud(int skyIndex, bool amongBuildings) {
    skyImage->color = SKY_COLORS[skyIndex];
    skyline->image = fmt::format("./art/skyline_{}.svg", skyIndex);
    // This adds to the height, and the loop below adds to the layers. A second call would sink the
    // skyline further and double the clouds.
    if (amongBuildings) skyline->object->at.y += f_position_ground;
    for (int layer = 0; const CloudLayer& look : CLOUD_LAYERS) {
        // The starting height of -1 is outside the range of heights, so the first draw is accepted
        // at once. Steps of 6 to 11 over a width of 120 give 11 to 20 clouds in a layer.
        for (Vec2 place{START_CLOUDPOS, -1}; place.x < END_CLOUDPOS;) {
            place = {place.x + Chance::Between(MIN_ClOUDDISTX, MAX_ClOUDDISTX), DrawCloudHeight(place.y)};
            Ref<Object> cloud = Copy(cloudObj, cloudLayers[layer]);
            cloud->at = place;
            cloud->SetScale(look.scale);
            cloud->Get<Picture>()->image = fmt::format("./art/cloud_{}.svg", Chance::Below(CLOUD_LOOKS));
            cloud->Get<Picture>()->color.a = look.alpha;
        }
        ++layer;
    }
}

void Game_Rotorwyns_Sky::AfterFrame() {
    object->at.x = view->PointOfView().x;
    const float flown = object->at.x - RescueMap::BASE_X;
    // Wrapped into one width of the picture. After 100 units flown the skyline has moved by 0.3 of
    // its picture.
    skyline->textureOffset.x = Repeat(flown * SKYLINE_SLIDE, 1);
    for (int layer = 0; const CloudLayer& look : CLOUD_LAYERS) {
        // After 100 units flown the first layer has slid by 4 and the second by 9, which makes the
        // second seem nearer.
        cloudLayers[layer]->at.x = -flown * look.slide;
        for (const Ref<Object>& cloud : cloudLayers[layer++]->Children()) Drift(cloud);
    }
}

void Game_Rotorwyns_Sky::Drift(Ref<Object> cloud) const {
    const float facing = helicopter->c_dir == Game_Rotorwyns_Helicopter::FaceDir::Right ? 1 : -1;
    cloud->at.x -= facing * CLOUD_SPEED * Clock::FrameTime();
    if (facing * cloud->at.x > END_CLOUDPOS) cloud->at.x = -facing * CLOUD_RETURN;
}

Ref<Game_Rotorwyns_Sky> AddRescueSky(Ref<WorldView> view) {
    auto sky = view->world->AddChild("Sky")->Add<Game_Rotorwyns_Sky>();
    sky->view = view;
    // Hung from the view and not from its world, so it fills the view without having to be moved
    // along.
    sky->skyImage = AddShape(view->object, "SkyColor", Color::White, 0, Filling());
    sky->skyImage->object->SendToBack();
    sky->skyline = AddShape(sky->object, "Skyline", Color::White, 0,
                            {.at = {0, RescueMap::GROUND_TOP - 1}, .size = SKYLINE_SIZE, .pivot = Vec2(0.5f, 0)});
    for (Ref<Object>& layer : sky->cloudLayers) layer = sky->object->AddChild("Clouds");
    sky->cloudObj = AddShape(sky->object, "Cloud", Color::White, 0, {.size = {8, 4}})->object;
    sky->cloudObj->SetAside();
    return sky;
}
