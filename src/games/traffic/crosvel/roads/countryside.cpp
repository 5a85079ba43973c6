/*
 * Builds the objects of a road map and steers the view over them. Show replaces the old terrain
 * with roads, arrows, lights and triggers, then stores two areas, lookout and junctions, from
 * which ChooseView works out the view again after every frame. Furnish comes after Show, because
 * it reads the terrain, the land and the lights that Show leaves behind. Stop lines and Clear
 * triggers can carry a lane's group number, by which cars recognise their own. The view is rolled
 * by about 270 degrees, so world x runs up the screen.
 */
#include "games/traffic/crosvel/roads/countryside.h"

#include <fmt/format.h>

#include <glm/geometric.hpp>

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"
#include "gameframework/helpers/angle_of.h"
#include "games/traffic/crosvel/map/crosvel_difficulty.h"
#include "games/traffic/crosvel/roads/farm_life.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"
#include "games/traffic/crosvel/roads/game_crosvel_clear_trigger.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "games/traffic/crosvel/roads/scenery.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TILE = RoadMap::TILE;
/// The pale part on each side of a road.
constexpr float VERGE = 0.04f;
/// Beside it, where flowers grow.
constexpr float WAYSIDE = 0.16f;
/// From a junction back to its stop line, and on to where a car that has left it is counted.
constexpr float STOP_DISTANCE = 0.08f;
constexpr float COUNT_DISTANCE = 0.7f;
/// A light's scale in open land and between two roads, and its distance from the road.
constexpr float LARGE_LIGHT = 1.2f;
constexpr float SMALL_LIGHT = 0.9f;
constexpr float LIGHT_CLEARANCE = 0.06f;
/// What should be seen in time lies so far inside the view.
constexpr float EDGE = 0.05f;
/// In the corners of the view lie cards of this height and width, which hide no road.
constexpr Vec2 CARDS{1.03f, 2.06f};
/// Each has its own fields and trees.
constexpr int LANDS = 6;

/// So long in the direction of `heading`, and so wide.
Vec2 SizeAlong(Vec2 heading, float length, float width) {
    // With heading (0, -1), length 3 and width 1 this gives (1, 3); the sign of the heading plays
    // no part.
    return glm::abs(heading) * length + (1.0f - glm::abs(heading)) * width;
}

struct RoadStrip {
    Vec2 axis;
    Vec2 middle;
    float width;
};

/// Roads on neighbouring lines are one.
std::vector<RoadStrip> StripsOf(const RoadMap& map) {
    // Lines must be in ascending order, since each is compared only with the one before: columns
    // 2, 3 and 6 give a strip of two tiles between 2 and 3, and one of a single tile at 6.
    std::vector<RoadStrip> strips;
    for (Vec2 axis : {Vec2(0, 1), Vec2(1, 0)}) {
        const std::vector<int>& lines = axis.x == 0 ? map.columns : map.rows;
        for (size_t i = 0; i < lines.size(); ++i) {
            const Vec2 middle = RoadMap::PlaceOf(Vec2(static_cast<float>(lines[i]))) * (1.0f - axis);
            if (i > 0 && lines[i] == lines[i - 1] + 1) {
                strips.back() = {axis, (strips.back().middle + middle) / 2.0f, 2 * TILE};
            } else {
                strips.push_back({axis, middle, TILE});
            }
        }
    }
    return strips;
}

/// At intervals along a road, but on no junction.
std::vector<Vec2> MarkingPlaces(const RoadMap& map, Vec2 middle, Vec2 axis, float pitch) {
    std::vector<Vec2> places;
    const float reach = glm::dot(RoadMap::REACH, axis);
    // Starts a whole number of pitches before TILE / 2, so the pattern does not shift with the
    // length of the road: a reach of 7 and a pitch of 2 start at TILE / 2 - 6.
    for (float along = TILE / 2 - std::floor(reach / pitch) * pitch; along < reach; along += pitch) {
        const Vec2 place = middle + axis * along;
        if (std::ranges::none_of(map.junctions, [&](const auto& junction) { return junction.area.Contains(place); }))
            places.push_back(place);
    }
    return places;
}

/// Along both sides. Where it crosses another road, that one will cover them.
void AddFlowers(Ref<Object> parent, const RoadStrip& strip) {
    constexpr Vec2 SIZE{0.87f, 0.127f};
    constexpr float PITCH = 1.1f;
    const float reach = glm::dot(RoadMap::REACH, strip.axis);
    for (float side : {-1.0f, 1.0f}) {
        const Vec2 edge = strip.middle + (1.0f - strip.axis) * side * (strip.width / 2 + VERGE + SIZE.y / 2);
        for (float along = -reach + Chance::Between(0.0f, PITCH); along < reach; along += PITCH)
            AddPicture(parent, "Flowers", "./art/wayside.svg",
                       {.at = edge + strip.axis * along, .size = SIZE, .rotation = AngleOf(strip.axis)});
    }
}

void AddRoads(Ref<Object> parent, const RoadMap& map) {
    const std::vector<RoadStrip> strips = StripsOf(map);
    const auto addStrips = [&](Color color, float widening) {
        for (const RoadStrip& strip : strips) {
            const float length = 2 * glm::dot(RoadMap::REACH, strip.axis);
            AddShape(parent, "Road", color, 0,
                     {.at = strip.middle, .size = SizeAlong(strip.axis, length, strip.width + widening)});
        }
    };
    // Each layer is laid for all roads before the next one, so at a crossing no pale edge cuts
    // across the dark surface of the other road.
    for (const RoadStrip& strip : strips) AddFlowers(parent, strip);
    addStrips(Color::Hex(0xF4F9E8), 2 * VERGE);
    addStrips(Palette::BaseDark, 0);

    for (const RoadStrip& strip : strips) {
        if (strip.width == TILE) continue;
        for (Vec2 place : MarkingPlaces(map, strip.middle, strip.axis, TILE))
            AddShape(parent, "Dash", Palette::TextLight, Picture::ROUND,
                     {.at = place, .size = SizeAlong(strip.axis, 0.18f, 0.024f)});
    }
}

void AddLaneArrows(Ref<Object> parent, const RoadMap& map, const RoadMap::Lane& lane) {
    for (Vec2 place : MarkingPlaces(map, lane.End(0), glm::abs(lane.heading), 2 * TILE))
        AddPicture(parent, "Arrow", "gameframework/traffic/art/road_arrow.svg",
                   {.at = place, .size = {0.26f, 0.13f}, .rotation = AngleOf(lane.heading)});
}

/// The land behind a light's corner, as far as the next road on each axis.
Vec2 RoomAt(const RoadMap& map, const RoadMap::TrafficLight& light) {
    Vec2 room = RoadMap::REACH;
    for (const RoadStrip& strip : StripsOf(map)) {
        const int across = strip.axis.x == 0 ? 0 : 1;
        const float ahead = (strip.middle - light.Place())[across] * light.corner[across];
        // Only roads on the corner's side count. The edge of a double road lies half a tile nearer
        // than that of a single one, and takes that much from the room.
        if (ahead > 0) room[across] = std::min(room[across], ahead + (TILE - strip.width) / 2);
    }
    return room;
}

/// Large in open land, smaller between two roads, and on its side where those leave it no height.
void FitLight(Ref<Game_Crosvel_Traffic> controller, const RoadMap::TrafficLight& light, Vec2 room) {
    const auto turned = [](Vec2 size) { return Vec2(size.y, size.x); };
    const bool isOpen = room.x > 2.5f * TILE && room.y > 2.5f * TILE;
    const bool lies = room.x < 1.5f * TILE && room.y > 4.5f * TILE;
    const Vec2 onScreen = lies ? turned(Game_Crosvel_Traffic::SIZE) : Game_Crosvel_Traffic::SIZE;
    // The screen's height is the world's x axis.
    const Vec2 housing = turned(onScreen) / Countryside::ZOOM;
    const float scale = std::min(isOpen ? LARGE_LIGHT : SMALL_LIGHT, (room.x + 2 * LIGHT_CLEARANCE) / housing.x);
    // The offset is half the housing and the gap, but never more than half the room, which centres
    // the light there when space is short.
    Vec2 inwards = glm::min(housing * scale / 2.0f + LIGHT_CLEARANCE, room / 2.0f);
    if (!isOpen && !lies) inwards.y = TILE / 2;

    const Rect area = light.junction.area;
    controller->object->at = area.Centre() + light.corner * (area.Size() / 2.0f + inwards);
    controller->object->size = glm::max(onScreen * scale + 16.0f, Vec2(Measure::TOUCH));
    controller->i_image->object->SetScale(scale);
    controller->i_image->object->rotation = lies ? 90 : 0;
    // Takes away the turns of the view and the housing: a heading of 90 degrees on a housing that
    // lies gives 90 - 270 - 90 = -270, which together with those turns comes to 90 again.
    controller->arrow->object->rotation =
        AngleOf(light.heading) - Countryside::ROLL - controller->i_image->object->rotation;
    // The hand comes from the open land.
    controller->hand->at *= light.corner.y;
    // Both values are changed in place, so a light may be fitted only once after it is copied.
    controller->hand->rotation *= light.corner.y;
}

Rect LookoutOver(const RoadMap& map, const CrosvelDifficulty& difficulty) {
    Rect lookout;
    for (const RoadMap::TrafficLight& light : map.lights) {
        if (light.works) continue;
        for (const RoadMap::Lane& lane : light.lanes) {
            const Vec2 look = map.FirstLook(lane, difficulty);
            lookout = {glm::min(lookout.min, look), glm::max(lookout.max, look)};
        }
    }
    return lookout;
}

/// From its middle, a view reaches so far. It moves no farther than it must, and shows the middle of what is too large.
Vec2 MovedToShow(const Rect& wanted, Vec2 reach, Vec2 middle) {
    const Vec2 centre = wanted.Centre();
    // The centre keeps the lower bound from passing the upper one, as clamp requires. On one axis
    // with reach 3 and a middle of 0, wanted 2 to 4 gives 1, just enough to show 4; wanted 2 to 10
    // is too wide and gives its centre, 6.
    return glm::clamp(middle, glm::min(wanted.max - reach, centre), glm::max(wanted.min + reach, centre));
}

}  // namespace

void Countryside::Show(const RoadMap& map, int level) {
    if (g_terrainObj) {
        g_terrainObj->Hide();
        g_terrainObj->Destroy();
    }
    // Levels count from 1: level 6 gives land 6, and level 7 starts again with 1.
    land = (level - 1) % LANDS + 1;
    g_ground->image = fmt::format("./art/ground_{}.svg", land);
    g_terrainObj = view->world->AddChild("Terrain", {.active = false});
    // The layer of the cars is older than each new terrain, which would otherwise lie on top of
    // it.
    g_terrainObj->SendToBack();
    AddRoads(g_terrainObj, map);
    lights.clear();
    int group = 0;
    for (const RoadMap::TrafficLight& light : map.lights) {
        // The light gets the group of its first lane. Lights that do not work use up numbers too:
        // one with two lanes and then one with a single lane give 0, 1 and 2.
        if (light.works) AddLight(map, light, group);
        for (const RoadMap::Lane& lane : light.lanes) {
            AddLaneArrows(g_terrainObj, map, lane);
            AddLaneTriggers(map, lane, group++);
        }
    }
    g_terrainObj->Show();
    view->SetRoll(ROLL - static_cast<float>(Chance::Below(2)));
    lookout = LookoutOver(map, CrosvelDifficulty(level));
    // Starting from the first junction keeps the world's origin out of the area; the map must have
    // at least one.
    junctions = map.junctions.front().area;
    for (const RoadMap::Junction& junction : map.junctions)
        junctions = {glm::min(junctions.min, junction.area.min), glm::max(junctions.max, junction.area.max)};
    ChooseView();
}

void Countryside::Furnish(const RoadMap& map, const std::vector<Ref<Object>>& cards) {
    std::vector<Rect> taken;
    for (const RoadStrip& strip : StripsOf(map)) {
        const Vec2 reach = SizeAlong(strip.axis, 2 * glm::dot(RoadMap::REACH, strip.axis), strip.width + 2 * WAYSIDE);
        taken.push_back({strip.middle - reach / 2.0f, strip.middle + reach / 2.0f});
    }
    std::vector<Ref<Object>> things = cards;
    for (const auto& light : lights) things.push_back(light->i_image->object);
    for (const auto& thing : things) {
        const Rect onScreen = thing->WorldBounds();
        const Vec2 corner(view->world->FromWorld(Vec3(onScreen.min, 0)));
        const Vec2 opposite(view->world->FromWorld(Vec3(onScreen.max, 0)));
        // The roll swaps and flips the axes, so the screen's lower corner need not be the world's;
        // min and max put them in order.
        taken.push_back({glm::min(corner, opposite), glm::max(corner, opposite)});
    }
    AddScenery(g_terrainObj, land, map, view->Seen(), taken);
    // A light takes touches, and shows its hand, beyond its housing.
    for (const auto& light : lights) light->object->BringToFront();
}

void Countryside::Rejoice(int hops) const { LetHop(object, hops); }

bool Countryside::HidesLight(const Rect& place) const {
    return std::ranges::any_of(
        lights, [&](const auto& light) { return light->i_image->object->WorldBounds().Overlaps(place); });
}

// Only a narrow screen is so short of room.
void Countryside::KeepOffLights(Ref<Object> card, float side) const {
    // Tries the upper corner, the lower one on the same side, then the lower one opposite. If each
    // hides a light, the card stays in the last.
    for (Vec2 corner : {Vec2(side, 1), Vec2(side, 0), Vec2(1 - side, 0)}) {
        card->anchors = Anchors::At(corner.x, corner.y);
        card->pivot = corner;
        // A margin of 24 inwards: +24 for an anchor at 0, and 24 - 48 = -24 for one at 1.
        card->at = 24.0f - 48.0f * corner;
        if (!HidesLight(card->WorldBounds())) return;
    }
}

void Countryside::AddLight(const RoadMap& map, const RoadMap::TrafficLight& light, int firstGroup) {
    const Rect area = light.junction.area;
    const float width = TILE * static_cast<float>(light.lanes.size()) - 0.08f;
    auto line = AddShape(g_terrainObj, "Stopper", Palette::White, Picture::ROUND,
                         {.at = area.Centre() - light.heading * (area.Size() / 2.0f + STOP_DISTANCE),
                          .size = SizeAlong(light.heading, 0.05f, width)})
                    ->object;
    line->Add<OverlapShape>();
    auto trigger = line->Add<Game_Crosvel_TrafficTrigger>();
    // Two lanes at a working light run the same way and share the line, so it is tied to a group
    // only when there is one lane.
    if (light.lanes.size() == 1) trigger->i_group = firstGroup;

    auto controller = Copy(lightTemplate, g_terrainObj)->Get<Game_Crosvel_Traffic>();
    controller->object->name = lightTemplate->name;
    controller->g_trigger = trigger;
    controller->glow =
        AddShape(line, "Glow", Palette::White, Picture::ROUND, {.at = light.heading * 0.06f, .size = line->size});
    FitLight(controller, light, RoomAt(map, light));
    // Between two roads it tells whose light it is.
    const Vec2 side = (1.0f - glm::abs(light.heading)) * light.corner;
    // The arm fills the gap between the end of the line and the light: with toLight 1.5 and width
    // 1 it is 1 long with its middle at 1, so it runs from 0.5 to 1.5.
    const float toLight = glm::dot(controller->object->at - line->at, side);
    AddShape(line, "Arm", Palette::Sun, 0,
             {.at = side * (toLight + width / 2) / 2.0f, .size = SizeAlong(light.heading, 0.05f, toLight - width / 2)});
    lights.push_back(controller);
}

void Countryside::AddLaneTriggers(const RoadMap& map, const RoadMap::Lane& lane, int group) {
    const Vec2 size = SizeAlong(lane.heading, 0.05f, TILE / 2);
    // Starts below any junction's edge. For a negative heading the area's min is the farther edge:
    // x from 2 to 3 gives -2 and -3 along (-1, 0), and -2 wins. All junctions count, so a car is
    // past the last one of the whole map before it is counted.
    float lastJunction = -glm::length(RoadMap::REACH);
    for (const RoadMap::Junction& junction : map.junctions)
        lastJunction = std::max(
            {lastJunction, glm::dot(junction.area.min, lane.heading), glm::dot(junction.area.max, lane.heading)});
    g_terrainObj
        ->AddChild("AddCount", {.at = lane.End(0) + lane.heading * (lastJunction + COUNT_DISTANCE), .size = size})
        ->Add<OverlapShape>();

    auto end = g_terrainObj->AddChild("Clear", {.at = lane.End(1), .size = size});
    end->Add<OverlapShape>();
    end->Add<Game_Crosvel_ClearTrigger>()->i_group = group;
}

void Countryside::ChooseView() {
    const Vec2 size = object->MeasuredSize();
    const float closeness = std::max(size.x / 1920, 1.0f);
    view->SetZoom(ZOOM * closeness);
    g_ground->object->SetScale(closeness);

    // Half the view in world units, with the axes swapped for the roll: 1920 by 960 gives 960 /
    // 440 = 2.18 on x and 4.36 on y.
    const Vec2 reach = Vec2(size.y, size.x) / (2 * ZOOM * closeness);
    // The lookout is fitted first and the junctions after it, so the junctions win where both
    // cannot be shown.
    const Vec2 middle = MovedToShow(junctions, reach - CARDS, MovedToShow(lookout, reach - EDGE, {}));
    const Vec2 farthest = RoadMap::REACH - reach - Game_Crosvel_Car::SIZE.x / 2;
    view->LookAt(glm::clamp(middle, -farthest, farthest));
}

Ref<Countryside> AddCountryside(Ref<Object> parent, Ref<Game_Crosvel> game) {
    auto view = AddWorldView(parent, "Countryside", Countryside::ZOOM);
    auto countryside = view->object->Add<Countryside>();
    countryside->view = view;
    countryside->g_ground = AddPicture(view->object, "Ground", "./art/ground_1.svg", {.size = {1920, 960}});
    countryside->g_ground->object->SendToBack();
    countryside->lightTemplate = AddCrosvelLight(view->world, game);
    countryside->cars = view->world->AddChild("Cars");
    // Cars pass over the lights' touch areas and must not take their taps.
    countryside->cars->Add<OpacityGroup>()->blocksInput = false;
    return countryside;
}
