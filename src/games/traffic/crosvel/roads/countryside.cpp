#include "games/traffic/crosvel/roads/countryside.h"

#include <fmt/format.h>

#include <glm/geometric.hpp>

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"
#include "games/traffic/crosvel/roads/game_crosvel_clear_trigger.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TILE = RoadMap::TILE;
/// The pale part on each side of a road.
constexpr float VERGE = 0.02f;
/// From a junction back to its stop line, and on to where a car that has left it is counted.
constexpr float STOP_DISTANCE = 0.08f;
constexpr float COUNT_DISTANCE = 0.7f;

/// So long in the direction of `heading`, and so wide.
Vec2 SizeAlong(Vec2 heading, float length, float width) {
    return glm::abs(heading) * length + (1.0f - glm::abs(heading)) * width;
}

struct RoadStrip {
    Vec2 axis;
    Vec2 middle;
    float width;
};

/// Roads on neighbouring lines are one.
std::vector<RoadStrip> StripsOf(const RoadMap& map) {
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

void AddRoads(Ref<Object> parent, const RoadMap& map) {
    const std::vector<RoadStrip> strips = StripsOf(map);
    const auto addStrips = [&](Color color, float widening) {
        for (const RoadStrip& strip : strips) {
            const float length = 2 * glm::dot(RoadMap::REACH, strip.axis);
            AddShape(parent, "Road", color, 0,
                     {.at = strip.middle, .size = SizeAlong(strip.axis, length, strip.width + widening)});
        }
    };
    addStrips(Color::Hex(0xEEF6DC), 2 * VERGE);
    addStrips(Palette::BaseDark, -VERGE);

    for (const RoadStrip& strip : strips) {
        const float reach = glm::dot(RoadMap::REACH, strip.axis);
        for (float along = TILE / 2 - std::floor(reach / TILE) * TILE; along < reach; along += TILE) {
            const Vec2 place = strip.middle + strip.axis * along;
            if (std::ranges::any_of(map.junctions, [&](const auto& junction) { return junction.area.Contains(place); }))
                continue;
            AddShape(parent, "Dash", Palette::BaseLight, Picture::ROUND,
                     {.at = place, .size = SizeAlong(strip.axis, 0.16f, 0.028f)});
        }
    }
}

void AddDecorations(Ref<Object> parent, const RoadMap& map) {
    const std::string image = fmt::format("./art/decoration_{}.svg", Chance::Between(1, 4));
    for (const RoadMap::Decoration& decoration : map.decorations) {
        const auto isCrowded = [&](const auto& light) {
            return light.works && glm::distance(light.Place(), decoration.place) < TILE;
        };
        if (std::ranges::any_of(map.lights, isCrowded)) continue;
        AddPicture(
            parent, "Decoration", image,
            {.at = decoration.place, .size = {0.3f, 0.3f}, .scale = decoration.scale, .rotation = decoration.rotation});
    }
}

}  // namespace

void Countryside::Show(const RoadMap& map) {
    if (g_terrainObj) {
        g_terrainObj->Hide();
        g_terrainObj->Destroy();
    }
    g_ground->image = fmt::format("./art/ground_{}.svg", Chance::Between(1, 4));
    g_terrainObj = view->world->AddChild("Terrain", {.active = false});
    g_terrainObj->SendToBack();
    AddRoads(g_terrainObj, map);
    AddDecorations(g_terrainObj, map);
    int group = 0;
    for (const RoadMap::TrafficLight& light : map.lights) {
        if (light.works) AddLight(light, group);
        for (const RoadMap::Lane& lane : light.lanes) AddLaneTriggers(map, lane, group++);
    }
    g_terrainObj->Show();
    view->SetRoll(ROLL - static_cast<float>(Chance::Below(2)));
}

void Countryside::AddLight(const RoadMap::TrafficLight& light, int firstGroup) {
    const Rect area = light.junction.area;
    const float width = TILE * static_cast<float>(light.lanes.size()) - 0.08f;
    auto line = AddShape(g_terrainObj, "Stopper", Palette::White, Picture::ROUND,
                         {.at = area.Centre() - light.heading * (area.Size() / 2.0f + STOP_DISTANCE),
                          .size = SizeAlong(light.heading, 0.05f, width)})
                    ->object;
    line->Add<OverlapShape>();
    auto trigger = line->Add<Game_Crosvel_TrafficTrigger>();
    if (light.lanes.size() == 1) trigger->i_group = firstGroup;

    auto controller = Copy(lightTemplate, g_terrainObj)->Get<Game_Crosvel_Traffic>();
    controller->object->name = lightTemplate->name;
    controller->g_trigger = trigger;
    controller->object->at = light.Place();
    controller->i_image->object->rotation = Degrees(std::atan2(light.heading.y, light.heading.x)) - ROLL;
}

void Countryside::AddLaneTriggers(const RoadMap& map, const RoadMap::Lane& lane, int group) {
    const Vec2 size = SizeAlong(lane.heading, 0.05f, TILE / 2);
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

void Countryside::AfterFrame() {
    const float closeness = std::max(object->MeasuredSize().x / 1920, 1.0f);
    view->SetZoom(ZOOM * closeness);
    g_ground->object->SetScale(closeness);
}

Ref<Countryside> AddCountryside(Ref<Object> parent, Ref<Game_Crosvel> game) {
    auto view = AddWorldView(parent, "Countryside", Countryside::ZOOM);
    auto countryside = view->object->Add<Countryside>();
    countryside->view = view;
    countryside->g_ground = AddPicture(view->object, "Ground", "./art/ground_1.svg", {.size = {1920, 960}});
    countryside->g_ground->object->SendToBack();
    countryside->lightTemplate = AddCrosvelLight(view->world, game);
    countryside->cars = view->world->AddChild("Cars");
    countryside->cars->Add<OpacityGroup>()->blocksInput = false;
    return countryside;
}
