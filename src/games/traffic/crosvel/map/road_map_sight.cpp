/*
 * Works out how far a car has to go from its light to clear a crossing lane, and from that whether
 * a map can be played and how early a coming car must be seen. WayPast is the base of all the
 * others; its 0 means that the light has no say over that lane.
 */
#include <algorithm>
#include <glm/geometric.hpp>

#include "games/traffic/crosvel/map/crosvel_difficulty.h"
#include "games/traffic/crosvel/map/road_map.h"

namespace {

/// From seeing that no car comes to the tap.
constexpr float REACTION_SECONDS = 0.7f;
constexpr float HALF_CAR_WIDTH = 0.13f;
/// A car's length, and the gap between its stop line and the junction.
constexpr float START_LENGTH = 0.6f;

}  // namespace

float RoadMap::WayPast(const TrafficLight& light, const Lane& lane) {
    if (!light.works || light.IsVertical() == (lane.heading.x == 0)) return 0;
    const Vec2 entrance = light.junction.area.Centre() - light.heading * light.junction.area.Size() / 2.0f;
    const float way = glm::dot(lane.through - entrance, light.heading);
    // A lane 0.5 beyond the entrance gives 0.6 + 0.5 + 0.13 = 1.23.
    return way < 0 ? 0 : START_LENGTH + way + HALF_CAR_WIDTH;
}

bool RoadMap::Holds(const TrafficLight& light, const TrafficLight& other) {
    return std::ranges::all_of(other.lanes, [&](const Lane& lane) { return WayPast(light, lane) > 0; });
}

float RoadMap::LongestWayPast(const TrafficLight& light, const Lane& lane) const {
    float longest = 0;
    for (const TrafficLight& other : lights) {
        // Another light is left out if its lanes all cross beyond the entrance of the given one.
        if (!Holds(light, other)) longest = std::max(longest, WayPast(other, lane));
    }
    return longest;
}

bool RoadMap::IsPlayable() const {
    // It is enough that one of two crossing lights has the other's lanes ahead of it.
    return std::ranges::all_of(lights, [&](const TrafficLight& light) {
        return std::ranges::all_of(lights, [&](const TrafficLight& other) {
            return light.IsVertical() == other.IsVertical() || Holds(light, other) || Holds(other, light);
        });
    });
}

Vec2 RoadMap::FirstLook(const Lane& lane, const CrosvelDifficulty& difficulty) const {
    Vec2 first = lane.through;
    for (const TrafficLight& light : lights) {
        const float way = WayPast(light, lane);
        if (way == 0) continue;
        // This pairs the slowest start with the fastest approach: with speeds 1 and 2 and a way of
        // 1.3, 2 seconds pass and sight is 4.13.
        const float seconds = REACTION_SECONDS + way / difficulty.f_mincarSpeed;
        const float sight = seconds * difficulty.f_maxcarSpeed + HALF_CAR_WIDTH;
        for (const Lane& across : light.lanes) {
            const Vec2 crossing = lane.End(0) + across.through * glm::abs(lane.heading);
            const Vec2 look = crossing - lane.heading * sight;
            if (glm::dot(look - first, lane.heading) < 0) first = look;
        }
    }
    return first;
}
