/*
 * Paints the ground of a town in layers: blocks, kerbs, roads, then markings. All measures are
 * shares of the pitch, so the drawing scales with the graphic's height. Paint changes no state and
 * reads only what the owner has set.
 */
#include "games/spatial/cabrivo/view/town_streets.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

#include "engine/math/maths.h"
#include "engine/render/image_file.h"
#include "engine/render/painter.h"
#include "shell/kit/palette.h"

namespace {

// In pitches
constexpr float ROAD_WIDTH = 0.36f;
constexpr float KERB_WIDTH = 0.42f;
constexpr float BLOCK_SIZE = 0.5f;

/// The blocks are paler than what is played with.
constexpr float BLOCK_ALPHA = 0.6f;
constexpr Color KERB = Color::Hex(0xE9FBF7);
constexpr std::array BLOCK_PICTURES = {"./art/house.svg", "./art/trees.svg", "./art/flats.svg", "./art/shop.svg"};

}  // namespace

void TownStreets::Paint(Painter& painter, const Rect&) const {
    std::vector<std::pair<Town::Place, Town::Place>> roads;
    for (Town::Place from : town.Places()) {
        // Looking only right and up finds the road between two neighbours once.
        for (Town::Place to : {from + Town::Place(1, 0), from + Town::Place(0, 1)}) {
            // The pair is put in a direction that may be driven, as PaintMarking points its arrow
            // from the first to the second.
            if (town.HasRoad(from, to))
                roads.push_back(town.Leads(from, to) ? std::pair(from, to) : std::pair(to, from));
        }
    }
    PaintBlocks(painter);
    // All kerbs come before the first road, or a kerb would cut across a road at the junction they
    // share.
    for (auto [width, paint] : {std::pair(KERB_WIDTH, KERB), std::pair(ROAD_WIDTH, Palette::BaseDark)}) {
        for (auto [from, to] : roads) painter.DrawLine(PlaceOf(from), PlaceOf(to), width * Pitch(), paint, {});
    }
    for (auto [from, to] : roads) PaintMarking(painter, from, to);
}

void TownStreets::PaintBlocks(Painter& painter) const {
    for (Town::Place corner : town.Places()) {
        // A block needs a junction at each of its four corners, so 3 by 3 junctions hold 4 blocks.
        if (!town.Contains(corner + 1)) continue;
        const Vec2 middle = PlaceOf(Vec2(corner) + 0.5f);
        const float distance = glm::distance(Vec2(corner) + 0.5f, Vec2(cheered)) / static_cast<float>(town.size.x);
        // Distance delays the joy: half a town's width away, it starts at a cheer of 0.5 / 2.2 =
        // 0.23 and is full at 1.5 / 2.2 = 0.68.
        const float joy = Clamp01(2.2f * cheer - distance);
        // The sine is back at 0 when the joy is full, so the jump ends while the colour stays.
        const float half = BLOCK_SIZE * Pitch() * (0.5f + 0.15f * std::sin(PI * joy));
        const int look = corner.x + 2 * corner.y + corner.y / 2 + town.IndexOf(town.StartPos);
        painter.Draw(Shape{.box = {middle - half, middle + half},
                           .color = color.WithAlpha(color.a * Lerp(BLOCK_ALPHA, 1, joy)),
                           .image = &ImageFile::Named(BLOCK_PICTURES[look % BLOCK_PICTURES.size()])});
    }
}

void TownStreets::PaintMarking(Painter& painter, Town::Place from, Town::Place to) const {
    const Vec2 along = PlaceOf(to) - PlaceOf(from);
    const auto at = [&](float ahead, float aside = 0) {
        return PlaceOf(from) + along * ahead + Vec2(-along.y, along.x) * aside;
    };
    // The way from `from` to `to` is known to be open, so the way back alone decides between
    // dashes and an arrow.
    if (town.Leads(to, from)) {
        for (float dash : {0.25f, 0.45f, 0.65f})
            painter.DrawLine(at(dash), at(dash + 0.1f), 0.025f * Pitch(), Palette::BaseLight, {});
        return;
    }
    for (Vec2 tail : {at(0.37f), at(0.53f, 0.1f), at(0.53f, -0.1f)})
        painter.DrawLine(tail, at(0.63f), 0.055f * Pitch(), Palette::White, {});
}
