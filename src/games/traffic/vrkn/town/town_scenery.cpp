#include "games/traffic/vrkn/town/town_scenery.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/kit/kit.h"

namespace {

constexpr float PAVEMENT = 0.5f;
constexpr float PLOT = 1.55f;
/// Half of what the widest screen shows.
constexpr Vec2 TOWN_IN_VIEW{14.4f, 5};

/// Whether that point of a road lies near a junction or a crossing, where nothing is painted.
bool IsNearStop(const LayoutPlan& plan, const RoadPlan& road, float along) {
    const auto meets = [&](const RoadPlan& other) {
        return other.IsVertical() != road.IsVertical() && std::abs(other.offset - along) < other.Width() / 2 + 0.7f;
    };
    const auto crosses = [&](const CrossingPlan& crossing) {
        return &plan.roads[crossing.road] == &road && std::abs(crossing.along - along) < 1.2f;
    };
    return std::ranges::any_of(plan.roads, meets) || std::ranges::any_of(plan.crossings, crosses);
}

/// A dashed line between two lanes, or arrows along a single one.
void AddMarkings(Ref<Object> parent, const LayoutPlan& plan, const RoadPlan& road) {
    const std::vector<Vec2> headings = road.Headings();
    const float angle = Degrees(std::atan2(headings[0].y, headings[0].x));
    const float pitch = headings.size() == 1 ? 2 : 1;
    const float reach = road.IsVertical() ? 4 : 14;
    for (float along = -reach; along <= reach; along += pitch) {
        if (IsNearStop(plan, road, along)) continue;
        if (headings.size() == 1) {
            AddPicture(parent, "Arrow", "gameframework/traffic/art/road_arrow.svg",
                       {.at = road.At(along), .size = {0.6f, 0.3f}, .rotation = angle});
        } else {
            AddShape(parent, "Dash", Palette::BaseLight, Picture::ROUND,
                     {.at = road.At(along), .size = {0.5f, 0.07f}, .rotation = angle});
        }
    }
}

void AddZebra(Ref<Object> parent, const RoadPlan& road, float along) {
    constexpr float PITCH = 0.3f;
    const Vec2 across = 1.0f - road.Axis();
    for (float side = (PITCH - road.Width()) / 2; side < road.Width() / 2; side += PITCH) {
        AddShape(parent, "Stripe", Palette::White, 0.03f,
                 {.at = road.At(along) + across * side, .size = road.Axis() * TownMeasures::ZEBRA + across * 0.17f});
    }
}

/// The middles of the plots between the roads that cross one axis.
std::vector<float> PlotsAlong(const LayoutPlan& plan, bool isX) {
    const float reach = isX ? TOWN_IN_VIEW.x : TOWN_IN_VIEW.y;
    std::vector<float> edges{-reach, reach};
    for (const RoadPlan& road : plan.roads) {
        if (road.IsVertical() != isX) continue;
        for (float side : {-1.0f, 1.0f}) edges.push_back(road.offset + side * (road.Width() / 2 + PAVEMENT));
    }
    std::ranges::sort(edges);
    std::vector<float> middles;
    for (size_t i = 0; i < edges.size(); i += 2) {
        const float room = edges[i + 1] - edges[i];
        const float plots = std::floor(room / PLOT + 0.18f);
        for (float plot = 0.5f; plot < plots; ++plot) middles.push_back(edges[i] + room * plot / plots);
    }
    return middles;
}

}  // namespace

void AddTownGround(Ref<Object> parent) {
    constexpr float SLAB = 0.5f;
    constexpr float JOINT = 0.025f;
    constexpr Color JOINT_COLOR = Color::Hex(0xC6DDEB);
    const Vec2 reach = TownMeasures::REACH;
    auto land = AddShape(parent, "Land", Color::Hex(0xD5E8F3), 0, {.size = reach * 2.0f})->object;
    for (float x = -reach.x; x < reach.x; x += SLAB)
        AddShape(land, "Joint", JOINT_COLOR, 0, {.at = {x, 0}, .size = {JOINT, 2 * reach.y}});
    for (float y = -reach.y; y < reach.y; y += SLAB)
        AddShape(land, "Joint", JOINT_COLOR, 0, {.at = {0, y}, .size = {2 * reach.x, JOINT}});
}

void AddStreets(Ref<Object> parent, const LayoutPlan& plan) {
    const auto sizeOf = [](const RoadPlan& road) { return road.SizeOf(2 * TownMeasures::REACH[road.IsVertical()]); };
    for (const RoadPlan& road : plan.roads)
        AddShape(parent, "Pavement", Palette::Mist, 0, {.at = road.At(0), .size = sizeOf(road) + 2 * PAVEMENT});
    for (const RoadPlan& road : plan.roads)
        AddShape(parent, "Tarmac", Palette::BaseDark, 0, {.at = road.At(0), .size = sizeOf(road)});
    for (const RoadPlan& road : plan.roads) AddMarkings(parent, plan, road);
    for (const CrossingPlan& crossing : plan.crossings) AddZebra(parent, plan.roads[crossing.road], crossing.along);
}

void AddHouses(Ref<Object> parent, const LayoutPlan& plan, const std::vector<Rect>& keepClear) {
    static constexpr std::array PLOTS{"house_1", "trees_1", "house_2", "house_3", "trees_2", "house_1",
                                      "pond",    "house_2", "trees_1", "house_3", "trees_2"};
    const auto addIfClear = [&](const std::string& image, Vec2 at, float side) {
        const Rect plot{at - side / 2, at + side / 2};
        if (std::ranges::any_of(keepClear, [&](const Rect& place) { return place.Overlaps(plot); })) return false;
        AddShape(parent, "Garden", Color::Hex(0xCFE8B2), side / 8, {.at = at, .size = Vec2(side)});
        AddPicture(parent, "Plot", "./art/" + image + ".svg", {.at = at, .size = Vec2(0.86f * side)});
        return true;
    };
    size_t row = 0;
    size_t next = 0;
    for (float y : PlotsAlong(plan, false)) {
        // Every other plot stays empty, or the houses would drown the traffic.
        size_t column = row++;
        for (float x : PlotsAlong(plan, true)) {
            if (column++ % 2 == 1) continue;
            if (addIfClear(PLOTS[next++ % PLOTS.size()], {x, y}, 1.4f)) continue;
            for (Vec2 corner : {Vec2(-1, 1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, -1)}) {
                if (addIfClear("tree", Vec2(x, y) + corner * 0.35f, 0.65f)) break;
            }
        }
    }
}
