/*
 * Builds the shop's background out of plain bands and pictures, then dresses it for a place.
 * `AddShopRoom` lays the street view, the walls around the windows, the frames and the floor from
 * back to front, and keeps references to the parts that vary. `Furnish` recolours those and picks
 * the two side pictures; until then their bands are white and the side pictures empty. It can be
 * called again for another place, as it changes parts and adds none.
 */
#include "games/decision/budgetta/shop/shop_room.h"

#include "engine/animation/animator.h"
#include "gameframework/helpers/drift_across.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/decision/budgetta/shop/shop_place.h"
#include "shell/kit/kit.h"

namespace {

/// Wider than every screen.
constexpr float WIDTH = 2400;
constexpr int WINDOWS = 4;
constexpr Vec2 WINDOW{560, 420};
constexpr float WINDOW_Y = 140;
constexpr float WINDOW_TOP = WINDOW_Y + WINDOW.y / 2;
constexpr float WINDOW_SILL = WINDOW_Y - WINDOW.y / 2;
constexpr float HEDGE_TOP = WINDOW_SILL + 140;
constexpr float FLOOR_Y = -308;
constexpr float CEILING_Y = 480;

Ref<Picture> AddThing(Ref<Object> room, const std::string& name, float x, float width) {
    // The pivot at its foot stands it at -390, which is on the floor (-308 down to -480), and it
    // reaches up 560 from there.
    auto thing = AddPicture(room, name, "", {.at = {x, -390}, .size = {width, 560}, .pivot = Vec2(0.5f, 0)});
    thing->takesTouches = false;
    return thing;
}

/// Drifts past all the windows.
void AddCloud(Ref<Object> room, float height, float seconds, float start) {
    auto cloud = AddPicture(room, "Cloud", "gameframework/things/white_cloud.svg",
                            {.at = {-WIDTH / 2, height}, .size = {190, 80}});
    cloud->takesTouches = false;
    DriftAcross(cloud->object, WIDTH, seconds, start);
}

/// It stirs in a light wind.
Ref<Picture> AddAwning(Ref<Object> playArea) {
    auto awning = AddPicture(playArea, "Awning", "./art/awning.svg", {.size = {WIDTH, 84}, .anchors = Anchors::Top});
    // The picture has to fill the band of 2400 by 84, whatever its own proportions.
    awning->keepAspect = false;
    awning->takesTouches = false;
    awning->object->Add<Animator>()->AddState(
        "Stir", {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {1.6f, {1, 1.12f}}, {4, {1, 1}}})}});
    return awning;
}

}  // namespace

void ShopRoom::Furnish(const ShopPlace& place) {
    for (const auto& part : walls) part->color = place.wall;
    for (const auto& part : cloth) part->color = place.cloth;
    floor->color = place.floor;
    sky->color = place.sky;
    left->image = "./art/places/" + place.left + ".svg";
    right->image = "./art/places/" + place.right + ".svg";
}

Ref<ShopRoom> AddShopRoom(Ref<Object> playArea) {
    auto object = playArea->AddChild("Room");
    auto room = object->Add<ShopRoom>();
    const auto band = [&](const std::string& name, float x, float width, float top, float bottom) {
        // Turns two edges into a centre and a height: 350 and -70 give 420 around 140.
        return AddShape(object, name, Palette::White, 0,
                        {.at = {x, (top + bottom) / 2}, .size = {width, top - bottom}});
    };
    room->sky = band("Sky", 0, WIDTH, WINDOW_TOP, WINDOW_SILL);
    AddPicture(object, "Houses", "./art/houses.svg", {.at = {0, WINDOW_Y}, .size = {WIDTH, WINDOW.y}})->takesTouches =
        false;
    AddCloud(object, 290, 110, 0.3f);
    AddCloud(object, 230, 80, 0.8f);
    band("Hedge", 0, WIDTH, HEDGE_TOP, WINDOW_SILL)->color = Color::Hex(0xB9D98F);
    band("Glass", 0, WIDTH, WINDOW_TOP, WINDOW_SILL)->color = Palette::White.WithAlpha(0.35f);

    // The walls are added after the clouds, so a cloud shows in the windows and passes behind the
    // posts.
    room->walls = {band("Lintel", 0, WIDTH, CEILING_Y, WINDOW_TOP), band("Wall", 0, WIDTH, WINDOW_SILL, FLOOR_Y)};
    const float pitch = WIDTH / WINDOWS;
    // Posts take what a window leaves of the 600 pitch: they are 40 wide, at -1200, -600, 0 and
    // 600.
    for (int i = 0; i < WINDOWS; ++i)
        room->walls.push_back(band("Post", i * pitch - WIDTH / 2, pitch - WINDOW.x, WINDOW_TOP, WINDOW_SILL));
    for (int i = 0; i < WINDOWS; ++i) {
        AddShape(object, "Frame", Palette::White, 8,
                 {.at = {PlaceInRow(i, WINDOWS, pitch), WINDOW_Y}, .size = WINDOW + Vec2(8, 8)})
            ->stroke = 16;
    }
    room->floor = band("Floor", 0, WIDTH, FLOOR_Y, -CEILING_Y);
    // Reaches 12 over the wall and 4 over the floor, and so covers their seam.
    band("Skirting", 0, WIDTH, FLOOR_Y + 12, FLOOR_Y - 4);
    room->left = AddThing(object, "Left", -805, 300);
    room->right = AddThing(object, "Right", 920, 150);
    room->cloth = {AddAwning(playArea)};
    return room;
}
