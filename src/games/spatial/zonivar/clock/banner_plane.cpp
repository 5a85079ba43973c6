/*
 * Builds a hidden plane with a banner and flies it from left to right across its parent.
 * AddBannerPlane makes the picture and its label; Fly writes the level on the label, shows the
 * plane and starts the tween.
 */
#include "games/spatial/zonivar/clock/banner_plane.h"

#include <string>

#include "engine/animation/tween.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

constexpr Vec2 SIZE{640, 140};
/// Slow enough for the banner to be read.
constexpr float SPEED = 800;

}  // namespace

void BannerPlane::Fly(int level) {
    banner->text = Localized("Game_LevelNumber", std::to_string(level));
    const Rect sky = object->Parent()->Bounds();
    object->at.x = sky.min.x - SIZE.x / 2;
    object->Show();
    // Both ends lie half a plane outside, so over a sky 1000 wide it covers 1640 units in 2.05
    // seconds.
    const float end = sky.max.x + SIZE.x / 2;
    Tween::Move(object, {end, object->at.y}, (end - object->at.x) / SPEED, {.ease = Ease::Linear});
}

Ref<BannerPlane> AddBannerPlane(Ref<Object> parent, float height) {
    auto picture = AddShape(parent, "BannerPlane", Color::White, 0, {.at = {0, height}, .size = SIZE, .active = false});
    picture->image = "./art/banner_plane.svg";
    auto plane = picture->object->Add<BannerPlane>();
    plane->banner = AddValue(picture->object, "Banner", "", TypeStyle::Heading.In(Palette::BaseDark).OneLine(),
                             {.at = {-140, 8}, .size = {290, 84}});
    return plane;
}
