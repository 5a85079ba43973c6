/*
 * Scatters places, trees and animals over a map's free land. Each place or tree spot is turned
 * into the rectangle it covers, which must lie within the seen area and overlap nothing taken, and
 * then joins the taken ones itself. Places are set first, at random spots far from one another;
 * the map's own decoration spots follow and are dropped where something is in the way. Sails and
 * trees then move by looping animations that need no further calls.
 */
#include "games/traffic/crosvel/roads/scenery.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <glm/geometric.hpp>
#include <optional>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "games/traffic/crosvel/map/road_map.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/farm_life.h"

namespace {

struct Inhabitant {
    Animal animal;
    /// From the place's middle.
    Vec2 at;
};
struct Place {
    const char* name;
    Vec2 size;
    std::vector<Inhabitant> inhabitants;
    /// Of a windmill's sails.
    std::optional<Vec2> hub;
};
const std::array<Place, 7> PLACES{{
    {"village", {400, 250}, {}, {}},
    {"farm", {400, 200}, {{Animal::Sheep, {-12, -92}}, {Animal::Sheep, {92, -96}}}, {}},
    {"mill", {260, 270}, {}, Vec2(-24, 37)},
    {"pond", {360, 190}, {{Animal::Duck, {10, -24}}, {Animal::Duck, {40, -52}}}, {}},
    {"castle", {320, 240}, {}, {}},
    {"fair", {380, 230}, {}, {}},
    {"garden", {360, 180}, {}, {}},
}};
constexpr size_t MOST_PLACES = 5;

/// By land, the numbers of their pictures.
constexpr std::array<std::array<int, 2>, 6> TREES{{{1, 4}, {1, 3}, {2, 6}, {2, 5}, {2, 4}, {1, 2}}};
constexpr float TREE_SIZE = 100;
// The foot's height as a share of the picture's. The sway turns about it and AddScenery plants by
// it, so both must use the same value.
constexpr float TREE_FOOT = 0.08f;

/// What a thing of this size on the screen covers. The screen's height is the world's x axis.
Rect Around(Vec2 middle, Vec2 size) {
    // Half the size, with the sides swapped: a village of 400 by 250 reaches 125 / ZOOM along x
    // and 200 / ZOOM along y from its middle.
    const Vec2 reach = Vec2(size.y, size.x) / (2 * Countryside::ZOOM);
    return {middle - reach, middle + reach};
}

bool IsFree(const Rect& spot, const Rect& seen, const std::vector<Rect>& taken) {
    return seen.Contains(spot.min) && seen.Contains(spot.max) &&
           std::ranges::none_of(taken, [&](const Rect& other) { return other.Overlaps(spot); });
}

/// Of some free spots, the one farthest from the other places.
std::optional<Vec2> FindSpot(Vec2 size, const Rect& seen, const std::vector<Rect>& taken,
                             const std::vector<Vec2>& places) {
    constexpr int TRIES = 100;
    std::optional<Vec2> best;
    // Less than any distance, so the first free spot is accepted. If none of the tries is free,
    // best stays empty and the caller must cope with that.
    float mostRoom = -1;
    for (int i = 0; i < TRIES; ++i) {
        const Vec2 spot = seen.At({Chance::Between(0.0f, 1.0f), Chance::Between(0.0f, 1.0f)});
        const Rect covered = Around(spot, size);
        if (!IsFree(covered, seen, taken)) continue;
        // The diagonal of the seen area is the upper limit. With no other places yet each spot
        // gets just this value, and as ties are skipped the first free one wins.
        float room = glm::length(seen.Size());
        for (Vec2 other : places) room = std::min(room, glm::distance(spot, other));
        if (room <= mostRoom) continue;
        mostRoom = room;
        best = spot;
    }
    return best;
}

void AddPlace(Ref<Object> parent, const Place& place, Vec2 spot, float scale) {
    Placement placement = Countryside::Upright(spot, place.size);
    // Inhabitants and sails become children of the picture with unscaled offsets, so it is the
    // picture's scale that has to shrink, not its size.
    placement.scale *= scale;
    auto picture = AddPicture(parent, "Place", fmt::format("./art/place_{}.svg", place.name), placement)->object;
    for (const Inhabitant& one : place.inhabitants) AddAnimal(picture, one.animal, {.at = one.at});
    if (!place.hub) return;
    AddPicture(picture, "Sails", "./art/sails.svg", {.at = *place.hub, .size = {190, 190}})
        ->object->Add<Animator>()
        ->AddState("Turn", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {16, -360, Ease::Linear}})}});
}

/// It sways about its foot.
void AddTree(Ref<Object> parent, const std::string& image, Vec2 foot, float scale) {
    constexpr float LEAN = 2.5f;
    Placement placement = Countryside::Upright(foot, Vec2(TREE_SIZE * scale));
    placement.pivot = Vec2(0.5f, TREE_FOOT);
    // Larger trees sway more slowly: at scale 1 one way takes 3 and the full sway 6. The last key
    // equals the first, so the loop closes without a jump.
    const float swing = 2 + scale;
    AddPicture(parent, "Decoration", image, placement)
        ->object->Add<Animator>()
        ->AddState("Sway",
                   {.loop = true, .tracks = {Track::Rotation({{0, -LEAN}, {swing, LEAN}, {2 * swing, -LEAN}})}});
}

}  // namespace

void AddScenery(Ref<Object> parent, int land, const RoadMap& map, const Rect& seen, std::vector<Rect> taken) {
    std::vector<Vec2> places;
    for (int number : Chance::Order(PLACES.size())) {
        if (places.size() == MOST_PLACES) break;
        // Full size is tried first, then 0.8 of it. A place that fits at neither is passed over,
        // so a crowded map can end up with fewer than MOST_PLACES.
        for (float scale : {1.0f, 0.8f}) {
            const Vec2 size = PLACES[number].size * scale;
            const std::optional<Vec2> spot = FindSpot(size, seen, taken, places);
            if (!spot) continue;
            AddPlace(parent, PLACES[number], *spot, scale);
            places.push_back(*spot);
            taken.push_back(Around(*spot, size));
            break;
        }
    }

    // In place of every fourth tree an animal grazes.
    const std::string image = fmt::format("./art/decoration_{}.svg", Chance::OneOf(TREES.at(land - 1)));
    int trees = 0;
    for (const RoadMap::Decoration& tree : map.decorations) {
        const float size = TREE_SIZE * tree.scale;
        const Rect covered = Around(tree.place, Vec2(size));
        if (!IsFree(covered, seen, taken)) continue;
        taken.push_back(covered);
        // The map gives the picture's middle, but trees and animals are set by their foot, 0.42 of
        // the height below it. At scale 1 that is 42 / ZOOM down the x axis.
        const Vec2 foot = tree.place - Vec2((0.5f - TREE_FOOT) * size / Countryside::ZOOM, 0);
        // Only spots that were free are counted, so it is the fourth, eighth and so on of those
        // used that get an animal, whatever their position in the map's list.
        if (++trees % 4 == 0) {
            AddAnimal(parent, land % 2 == 0 ? Animal::Cow : Animal::Sheep, Countryside::Upright(foot, {}));
        } else {
            AddTree(parent, image, foot, tree.scale);
        }
    }
}
