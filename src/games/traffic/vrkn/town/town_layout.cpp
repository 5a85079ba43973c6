/*
 * Builds one town as a hidden tree of layers and registers it with the game's road manager.
 * Streets are drawn first, then roads get their lanes, junctions and speed panel, then crossings
 * get their lights and stop lines. The helpers share a TownSite, which carries the layers and
 * gathers the areas where no house may stand. The lawns are therefore filled in last, when that
 * list is complete, although their layer is created first and lies at the back.
 */
#include "games/traffic/vrkn/town/town_layout.h"

#include <glm/geometric.hpp>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "engine/sound/sound_source.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/helpers/angle_of.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/bar_placer.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_blocks.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "games/traffic/vrkn/town/town_scenery.h"
#include "shell/kit/kit.h"

namespace {

/// The layers of a town that is being built, from back to front.
struct TownSite {
    Ref<Game_VRKN> game;
    Ref<Object> ground;
    Ref<Object> lights;
    Ref<Object> traffic;
    std::vector<Rect> keepClear;

    void KeepClear(Vec2 centre, Vec2 size) { keepClear.push_back({centre - size / 2.0f, centre + size / 2.0f}); }
};

Ref<Label> AddSpeedSign(Ref<Object> parent, Placement placement) {
    placement.size = {68, 68};
    auto sign = AddShape(parent, "SpeedSign", Palette::White, Picture::ROUND, placement)->object;
    AddShape(sign, "Ring", Palette::Wrong, Picture::ROUND, Filling())->stroke = 8;
    return AddValue(sign, "Speed", "", TypeStyle::Strong.Sized(32), Filling());
}

/// The panel carries the same sign as the road that it is for.
Ref<Object> AddSpeedPanel(Ref<Object> screen, TownSite& site, const RoadPlan& plan, Ref<Game_VRKZ_Road> road) {
    // It stays hidden here; AddTownLayout hands it to the road manager together with the layout.
    auto panel = AddShape(screen, "SliderUIPanel", Palette::White, Measure::INNER_RADIUS,
                          {.at = {-4, 4}, .size = {344, 156}, .anchors = Anchors::BottomRight, .active = false})
                     ->object;
    AddShape(panel, "Rim", Palette::BaseDark, Measure::INNER_RADIUS, Filling())->stroke = 4;
    road->speedSigns.push_back(AddSpeedSign(panel, {.at = {10, -16}, .anchors = Anchors::Left}));
    for (float along : {-8.1f, 8.1f}) {
        // One minus the axis is the unit vector across the road, so both signs stand on the same,
        // positive side. A sign is 68 / 84, or about 0.81 units wide, so a centre 0.45 from the
        // edge keeps it just off the road.
        const Vec2 place = plan.At(along) + (1.0f - plan.Axis()) * (plan.Width() / 2 + 0.45f);
        road->speedSigns.push_back(AddSpeedSign(site.lights, {.at = place, .scale = TownMeasures::CANVAS_SCALE}));
        site.KeepClear(place, Vec2(0.8f));
    }
    road->speedSliderText =
        AddValue(panel, "SpeedText", "", TypeStyle::Strong.Sized(30), {.at = {0, 54}, .size = {328, 46}});
    road->speedSlider = AddSlider(panel, "SpeedSlider", {.at = {38, -16}, .size = {160, Measure::TOUCH}});
    road->speedSlider->wholeNumbers = true;
    road->speedSlider->changed += {road, &Game_VRKZ_Road::UpdateSpeedLimitSlider};
    return panel;
}

Ref<Game_VRKZ_Road> AddTownRoad(const TownSite& site, const RoadPlan& plan) {
    using enum Game_VRKZ_Road::VRKZ_Direction;
    using enum Game_VRKZ_Road::VRKZ_Orientation;
    auto road = site.traffic->AddChild("CarRoad")->Add<Game_VRKZ_Road>();
    road->Game_VRKN = site.game;
    road->RoadOrientation = plan.IsVertical() ? Vertical : Horizontal;
    // The bool serves as an index: a horizontal road takes the x of REACH, 15, and a vertical one
    // the y, 6.
    const float reach = TownMeasures::REACH[plan.IsVertical()];
    for (Vec2 heading : plan.Headings()) {
        // On a horizontal road too, BottomToTop stands for the lane that runs along the axis. The
        // spawn points keep one order, the negative end first, whichever way the lane runs.
        road->lanes.push_back(
            {.direction = heading == plan.Axis() ? BottomToTop : TopToBottom,
             .SpawnPoints = {plan.OnLane(heading, plan.At(-reach)), plan.OnLane(heading, plan.At(reach))}});
    }
    return road;
}

/// Across each lane, before a stretch of that length. They are red while the light is in the state `closedBy`, and else
/// green arrows.
void AddStopLines(const TownSite& site, Ref<Game_VRKN_Traffic> light, bool closedBy, const RoadPlan& road, Vec2 middle,
                  float length) {
    for (Vec2 heading : road.Headings()) {
        // For a zebra of length 1 the line's centre is 0.74 before the middle. The picture is 0.4
        // deep, so 0.04 stays free between it and the stripes.
        const Vec2 place = road.OnLane(heading, middle - heading * (length / 2 + 0.24f));
        const float angle = AngleOf(heading);
        // Both pictures lie on the same spot and are stored with opposite states, so one of them
        // fits each state of the light. With `closedBy` false, the stop line is stored with false
        // and the arrow with true.
        for (bool closed : {true, false}) {
            auto line = AddPicture(site.ground, "StopLine", closed ? "./art/line_stop.svg" : "./art/line_go.svg",
                                   {.at = place, .size = {0.4f, 0.8f}, .rotation = angle});
            light->stopLines.push_back({line->object, closed == closedBy});
        }
    }
}

/// Ties a light to the place that it governs.
void AddLightArm(const TownSite& site, Vec2 light, Vec2 foot) {
    const Vec2 way = foot - light;
    AddShape(site.ground, "Arm", Palette::SunEdge, 0,
             {.at = light + way / 2.0f, .size = {glm::length(way), 0.12f}, .rotation = AngleOf(way)});
    AddShape(site.ground, "Foot", Palette::Sun, Picture::ROUND, {.at = foot, .size = Vec2(0.28f)});
}

/// The side of `road` on which no car waits for the junction with `other`, which must have one lane if `road` has two.
Vec2 QuietSide(const RoadPlan& road, const RoadPlan& other) {
    // The left of a single lane is free. With two lanes, cars wait on either side of the junction,
    // so the answer is the side to which the other road's lane drives away. Either way the result
    // points across `road`.
    return road.Headings().size() == 1 ? -RightOf(road.Headings()[0]) : other.Headings()[0];
}

void AddTownJunction(TownSite& site, const RoadPlan& vertical, const RoadPlan& horizontal) {
    // A vertical road's offset is its x and a horizontal one's its y, so the two together give the
    // point where they meet.
    const Vec2 middle(vertical.offset, horizontal.offset);
    const Vec2 size(vertical.Width(), horizontal.Width());
    auto object = site.traffic->AddChild("JunctionCollider", {.at = middle, .size = size});
    auto junction = object->Add<Game_VRKZ_JunctionCollider>();
    junction->Game_VRKN = site.game;
    object->Add<SoundSource>();
    auto shape = object->Add<OverlapShape>();
    shape->entered += {junction, &Game_VRKZ_JunctionCollider::Enter};
    shape->left += {junction, &Game_VRKZ_JunctionCollider::Leave};

    // One side points along x and the other along y, so their sum picks one of the four corners.
    // With two roads 0.9 wide, the light stands 0.45 + 0.78 = 1.23 from the middle on both axes,
    // and the foot of its arm on the junction's own corner.
    const Vec2 side = QuietSide(vertical, horizontal) + QuietSide(horizontal, vertical);
    const Vec2 corner = middle + side * (size / 2.0f + 0.78f);
    AddLightArm(site, corner, middle + side * size / 2.0f);
    junction->trafficLight = AddTownLight(site.lights, site.game, corner, false);
    site.KeepClear(corner, {1.3f, 1.3f});
    // One light governs both roads with opposite states, so one is closed whenever the other is
    // open. The stretch that a car must cross is as long as the other road is wide, hence size.y
    // for the vertical road.
    AddStopLines(site, junction->trafficLight, true, vertical, middle, size.y);
    AddStopLines(site, junction->trafficLight, false, horizontal, middle, size.x);
}

void AddTownCrossing(TownSite& site, const RoadPlan& road, const CrossingPlan& plan) {
    const Vec2 middle = road.At(plan.along);
    // The object's own x runs across the road in both cases, thanks to the quarter turn on a
    // horizontal one.
    auto object = site.traffic->AddChild(
        "PedestrianLane",
        {.at = middle, .size = {road.Width(), TownMeasures::ZEBRA}, .rotation = road.IsVertical() ? 0.0f : 90.0f});
    auto lane = object->Add<Game_VRKZ_PedestrianLane>();
    lane->Game_VRKN = site.game;
    lane->pedestrianCountStart = plan.pedestrianCountStart;
    object->Add<OverlapShape>();

    // 1.5 along the road, and across it 1.6 beyond either edge.
    const Vec2 forecourt = road.SizeOf(1.5f) + (1.0f - road.Axis()) * 3.2f;
    lane->pedestrianLight = AddTownLight(site.lights, site.game, middle + plan.light, true);
    // The sign picks the side of the road on which the light stands. The light's offset must have
    // a part across the road, since with zero there the foot would land in the middle of the
    // zebra.
    const Vec2 kerb = glm::sign(plan.light) * (1.0f - road.Axis()) * (road.Width() / 2 + 0.16f);
    AddLightArm(site, middle + plan.light, middle + kerb);
    site.KeepClear(middle, forecourt);
    // Covers the arm and the light. An offset of (1, 2) gives a centre of (0.5, 1) and a size of
    // (2.1, 3.5) relative to the crossing. Without the absolute value, a negative offset would
    // shrink the area or turn it inside out.
    site.KeepClear(middle + plan.light / 2.0f, glm::abs(plan.light) + Vec2(1.1f, 1.5f));
    AddStopLines(site, lane->pedestrianLight, false, road, middle, TownMeasures::ZEBRA);
}

}  // namespace

void AddTownLayout(Ref<Object> world, Ref<Object> screen, Ref<Game_VRKN> game, const LayoutPlan& plan) {
    auto layout = world->AddChild("Layout", {.active = false});
    auto blocks = layout->AddChild("Blocks");
    // Braces evaluate their entries from left to right, so the layers are created, and stacked, in
    // this order. It must match the order of the fields in TownSite.
    TownSite site{game, layout->AddChild("Ground"), layout->AddChild("Lights"), layout->AddChild("Traffic"), {}};
    // This layer is in front of the others, so it must let input through to them.
    site.traffic->Add<OpacityGroup>()->blocksInput = false;
    // Stays empty when no road has a speed control. There is room for one panel per town: with two
    // such roads, the last one's would be handed over.
    Ref<Object> panel;
    AddStreets(site.ground, plan);
    for (const RoadPlan& road : plan.roads) {
        const Ref<Game_VRKZ_Road> added = AddTownRoad(site, road);
        if (road.isSpeedControllable) panel = AddSpeedPanel(screen, site, road, added);
        for (const RoadPlan& other : plan.roads) {
            // Asking for a vertical road outside and a horizontal one inside yields each pair
            // once. Every vertical road is taken to meet every horizontal one.
            if (road.IsVertical() && !other.IsVertical()) AddTownJunction(site, road, other);
        }
    }
    for (const CrossingPlan& crossing : plan.crossings) AddTownCrossing(site, plan.roads[crossing.road], crossing);
    AddBlocks(blocks, plan, site.keepClear);
    AddBarPlacer(site.traffic, plan, site.lights);
    // Both lists grow together, even by an empty panel, so that one index finds a layout and its
    // panel.
    game->roadManager->RoadLayouts.push_back(layout);
    game->roadManager->RoadLayoutUI.push_back(panel);
}
