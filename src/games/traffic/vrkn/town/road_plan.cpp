#include "games/traffic/vrkn/town/road_plan.h"

std::vector<Vec2> RoadPlan::Headings() const {
    if (way == Way::UpAndDown || way == Way::RightAndLeft) return {-Axis(), Axis()};
    return {way == Way::Up || way == Way::Right ? Axis() : -Axis()};
}

float RoadPlan::Width() const { return TownMeasures::LANE * static_cast<float>(Headings().size()); }

Vec2 RoadPlan::OnLane(Vec2 heading, Vec2 pointOnMiddleLine) const {
    return pointOnMiddleLine + RightOf(heading) * (Width() - TownMeasures::LANE) / 2.0f;
}

// No four junctions can be driven round, for queues could then lock each other for good. Between a crossing and the
// next junction there is room for two lorries wherever the town is long enough, or the second would stand on the
// zebra. The lower right corner is left to the slider. In a small town the streets lie so that a third car still
// waits in sight, as in a large one.
const std::vector<LayoutPlan>& LayoutPlan::All() {
    using enum RoadPlan::Way;
    constexpr bool SLIDER = true;
    static const std::vector<LayoutPlan> LAYOUTS = {
        {{{Right, 0.4f}, {Up, 0}}, {}, 1.2f},
        {{{Right, 0.7f}, {Up, -0.6f}}, {{0, 4.1f, {1.45f, 1.35f}}}, 1.3f},
        {{{RightAndLeft, -0.8f}, {Down, 2.5f}}, {{0, -2.5f, {-1.45f, 1.8f}}}, 1.2f},
        {{{Right, 0}, {Up, -4.2f}, {Down, 4.2f}}, {{0, -0.5f, {1.45f, 1.35f}}}},
        {{{RightAndLeft, 0}, {Up, -4.8f}, {Down, 4.8f}}, {{0, 0, {-1.45f, 1.8f}}}},
        {{{Right, 2.1f, SLIDER}, {UpAndDown, -4.3f}, {Down, 4}}, {{0, -0.75f, {1.45f, 1.35f}}, {1, -2.6f, {-3, 0}, 2}}},
        {{{Left, 2.2f, SLIDER}, {Right, -2.2f}, {UpAndDown, 0}},
         {{0, 5.2f, {1.45f, -1.35f}}, {1, -5.2f, {-1.45f, 1.35f}, 2}}},
        {{{RightAndLeft, 1.4f, SLIDER}, {Up, -5.75f}, {Down, -1.8f}, {Up, 2.2f}},
         {{2, -2.8f, {2.55f, 0}}, {0, 6.9f, {-1.45f, -1.8f}, 3}}},
        {{{Right, 2.2f, SLIDER}, {Left, -2.2f}, {Up, -2.6f}, {Up, 2.8f}},
         {{0, 5.5f, {1.45f, 1.35f}}, {1, -5.5f, {-1.45f, -1.35f}, 2}}},
        {{{Right, 2.3f, SLIDER}, {Left, -2.7f}, {UpAndDown, -2.4f}, {Up, 3}},
         {{0, 5.5f, {1.45f, 1.35f}}, {1, -5.5f, {-1.45f, -1.35f}}, {3, -0.2f, {-2.55f, 0}, 3}}},
    };
    return LAYOUTS;
}
