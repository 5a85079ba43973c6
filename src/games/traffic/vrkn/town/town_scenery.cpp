/*
 * Draws the streets of a plan as flat shapes, in passes that run over the whole plan. All kerbs
 * come before all tarmac, so that where roads meet the tarmac covers the kerbs and the junction is
 * open. Markings follow, with gaps at junctions and crossings, and the zebra stripes come last.
 */
#include "games/traffic/vrkn/town/town_scenery.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/kit/kit.h"

namespace {

/// Whether that point of a road lies near a junction or a crossing, where nothing is painted.
bool IsNearStop(const LayoutPlan& plan, const RoadPlan& road, float along) {
    // The other road's offset is measured on the same axis as `along`. For a road 0.9 wide at
    // offset 0 the limit is 1.15, so a dash at 1 is dropped and one at 2 stays.
    const auto meets = [&](const RoadPlan& other) {
        return other.IsVertical() != road.IsVertical() && std::abs(other.offset - along) < other.Width() / 2 + 0.7f;
    };
    // Roads are compared by address, so `road` must be the element of plan.roads itself and not a
    // copy.
    const auto crosses = [&](const CrossingPlan& crossing) {
        return &plan.roads[crossing.road] == &road && std::abs(crossing.along - along) < 1.2f;
    };
    return std::ranges::any_of(plan.roads, meets) || std::ranges::any_of(plan.crossings, crosses);
}

/// A dashed line between two lanes, or arrows along a single one.
void AddMarkings(Ref<Object> parent, const LayoutPlan& plan, const RoadPlan& road) {
    const std::vector<Vec2> headings = road.Headings();
    // The first heading also serves for two lanes, since a dash looks the same when turned half
    // round.
    const float angle = Degrees(std::atan2(headings[0].y, headings[0].x));
    const float pitch = headings.size() == 1 ? 2 : 1;
    const float reach = road.IsVertical() ? 4 : 14;
    // Whole steps from the negative end keep the marks symmetrical: a vertical road gets up to 9
    // dashes or 5 arrows.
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
    // The first stripe is half a pitch inside the edge. A width of 1.8 gives six, from -0.75 to
    // 0.75.
    for (float side = (PITCH - road.Width()) / 2; side < road.Width() / 2; side += PITCH) {
        AddShape(parent, "Stripe", Palette::White, 0.03f,
                 {.at = road.At(along) + across * side, .size = road.Axis() * TownMeasures::ZEBRA + across * 0.17f});
    }
}

}  // namespace

void AddStreets(Ref<Object> parent, const LayoutPlan& plan) {
    // Reach counts from the middle, so a horizontal road is 30 long and a vertical one 12.
    const auto sizeOf = [](const RoadPlan& road) { return road.SizeOf(2 * TownMeasures::REACH[road.IsVertical()]); };
    // The extra 0.14 shows as a rim of 0.07 on each side.
    for (const RoadPlan& road : plan.roads)
        AddShape(parent, "Kerb", Palette::White, 0, {.at = road.At(0), .size = sizeOf(road) + 0.14f});
    for (const RoadPlan& road : plan.roads)
        AddShape(parent, "Tarmac", Palette::BaseDark, 0, {.at = road.At(0), .size = sizeOf(road)});
    for (const RoadPlan& road : plan.roads) AddMarkings(parent, plan, road);
    for (const CrossingPlan& crossing : plan.crossings) AddZebra(parent, plan.roads[crossing.road], crossing.along);
}
