/*
 * Builds a tile from stacked shapes and switches between its looks. The shadow hangs on the tile
 * itself and the other shapes on its body, so SetState can raise the body while the shadow stays
 * put.
 */
#include "games/memory/tilvane/board/tile_look.h"

#include <array>

#include "shell/kit/kit.h"

namespace {

constexpr float RADIUS = 26;
constexpr float EDGE = 14;
constexpr float RING = 10;
constexpr float RAISE = 14;

constexpr Color COVERED_COLOR{0.9f, 0.9f, 0.9f};
constexpr std::array EDGE_COLORS = {Color::Hex(0x169483), Palette::Base, Color::Hex(0x7F62DB), Color::Hex(0xD1507C)};

}  // namespace

void TileLook::SetState(State state) {
    face->color = state == State::Covered ? COVERED_COLOR : Palette::White;
    ring->object->SetActive(state == State::Selected);
    body->at.y = state == State::Selected ? RAISE : 0;
}

void TileLook::SetLayer(int layer) {
    // There are four colours, so layers 0 to 3 are valid, and `at` throws for others.
    edge->color = EDGE_COLORS.at(layer);
    shadow->object->SetActive(layer > 0);
}

Ref<TileLook> AddTile(Ref<Object> parent, std::string name, Vec2 at) {
    constexpr Vec2 SIZE = TileLook::SIZE;
    Ref<Object> tile = parent->AddChild(std::move(name), {.at = at, .size = SIZE});
    tile->Add<Button>();

    Ref<TileLook> look = tile->Add<TileLook>();
    look->shadow = AddShape(tile, "Shadow", Palette::Shadow, RADIUS + 4,
                            {.at = {2, -EDGE / 2 - 3}, .size = SIZE + Vec2(12, EDGE + 14), .active = false});
    look->body = tile->AddChild("Body", {.size = SIZE});
    look->ring = AddShape(look->body, "Ring", Palette::Sun, RADIUS + RING,
                          {.at = {0, -EDGE / 2}, .size = SIZE + Vec2(2 * RING, 2 * RING + EDGE), .active = false});
    look->edge = AddShape(look->body, "Edge", EDGE_COLORS[0], RADIUS, {.at = {0, -EDGE}, .size = SIZE});
    look->face = AddShape(look->body, "Face", Palette::White, RADIUS, {.size = SIZE});
    look->symbol = AddShape(look->body, "Image", Color::White, 0, {.size = {112, 112}});
    return look;
}

// Points away from a spot 54 below the middle, so a tile at (0, 0) leaves straight up. A tile
// exactly on that spot has no direction to normalise, and goes right.
Vec3 TileFlightDirection(Vec3 place) {
    const Vec3 away{place.x, place.y + 54, 0};
    return away == Vec3(0) ? Vec3(1, 0, 0) : glm::normalize(away);
}
