/*
 * Places the traffic lights of a junction and gives them their lanes. ChooseLights draws from
 * eight positions, asks CheckTraffic whether the draw fits the lights placed so far, and has
 * AddLanes fill in the lanes of an accepted one. The order of the calls matters, because each
 * accepted light in the shared list limits the later ones. GenerateTrafficData reads the lights
 * and their lanes, so it has to come after them.
 */
#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/chance.h"
#include "games/traffic/crosvel/map/road_map.h"

namespace {

struct LightPosition {
    Vec2 heading;
    Vec2 corner;
    RoadMap::TrafficPos opposite;
};

const LightPosition& Describe(RoadMap::TrafficPos position) {
    using enum RoadMap::TrafficPos;
    // The enum's value is the index, so the rows must keep the enum's order.
    static constexpr LightPosition POSITIONS[] = {
        {{0, 1}, {-1, -1}, LeftTopGoingBottom}, {{0, 1}, {1, -1}, RightTopGoingBottom},
        {{1, 0}, {-1, 1}, RightTopGoingLeft},   {{1, 0}, {-1, -1}, RightBottomGoingLeft},
        {{-1, 0}, {1, 1}, LeftTopGoingRight},   {{-1, 0}, {1, -1}, LeftBottomGoingRight},
        {{0, -1}, {-1, 1}, LeftBottomGoingUp},  {{0, -1}, {1, 1}, RightBottomGoingUp},
    };
    return POSITIONS[static_cast<int>(position)];
}

/// The lights of two junctions are farther apart.
constexpr float LIGHT_DISTANCE = 0.5f;

}  // namespace

void RoadMap::ChooseLights(const Junction& junction, Vec2 laneSide) {
    std::vector<TrafficPos> candidates;
    for (int i = 0; i < 8; ++i) candidates.push_back(static_cast<TrafficPos>(i));
    // Each pass removes at least the position drawn, so the loop ends even if fewer than two are
    // accepted.
    for (int chosen = 0; chosen < 2 && !candidates.empty();) {
        const TrafficPos position = DrawPosition(candidates, junction.position);
        TrafficLight light{junction, Describe(position).heading, Describe(position).corner, {}};
        const Verdict verdict = CheckTraffic(light);
        // A RejectAxis verdict rests on the junction and the axis alone, so it drops all four
        // positions of that axis at once.
        std::erase_if(candidates, [&](TrafficPos other) {
            const bool sameAxis = (Describe(other).heading.x == 0) == light.IsVertical();
            return other == position || (verdict == Verdict::RejectAxis && sameAxis);
        });
        if (verdict != Verdict::Accept) continue;
        AddLanes(light, laneSide);
        lights.push_back(light);
        laneSide = -laneSide;
        ++chosen;
    }
}

// Where it can, the draw is turned round so that cars enter from the nearer edge.
RoadMap::TrafficPos RoadMap::DrawPosition(const std::vector<TrafficPos>& candidates, Cell cell) {
    const TrafficPos drawn = candidates[Chance::Below(static_cast<int>(candidates.size()) - 1)];
    const LightPosition& position = Describe(drawn);
    // A cell at (8, 3) prefers (-1, 1). A drawn heading of (1, 0) then gives a dot product of -1
    // and is exchanged for its opposite, if that one is still a candidate.
    const Vec2 preferred(cell.x >= 7 ? -1 : 1, cell.y >= 8 ? -1 : 1);
    const bool turns =
        glm::dot(position.heading, preferred) < 0 && std::ranges::count(candidates, position.opposite) > 0;
    return turns ? position.opposite : drawn;
}

RoadMap::Verdict RoadMap::CheckTraffic(const TrafficLight& candidate) const {
    if (lights.empty()) return Verdict::Accept;
    const Cell cell = candidate.junction.position;
    for (const TrafficLight& other : lights) {
        if (other.junction.position != cell && glm::distance(other.Place(), candidate.Place()) <= LIGHT_DISTANCE)
            return Verdict::Reject;
    }

    const bool isVertical = candidate.IsVertical();
    const bool isLarge = candidate.junction.cells == 4;
    // One light that fits is enough to turn this into Accept, but a conflict with any other
    // returns at once.
    Verdict verdict = Verdict::Reject;
    for (const TrafficLight& other : lights) {
        const Cell apart = glm::abs(other.junction.position - cell);
        const bool sameCell = apart == Cell(0);
        const bool sameAxis = other.IsVertical() == isVertical;
        const int linesApart = isVertical ? apart.x : apart.y;
        if (sameAxis) {
            const bool sharesWideRoad = linesApart <= 1 && other.junction.cells == (isLarge ? 2 : 4);
            if (sharesWideRoad || (isLarge && linesApart == 0 && !sameCell)) return Verdict::RejectAxis;
        }

        const bool completesJunction = sameCell && !sameAxis && other.corner != candidate.corner;
        // A vertical candidate in column 3 gets Accept from a light in column 5, but is refused
        // because of another vertical one in column 3.
        if (completesJunction || (!other.IsVertical() && apart.y != 0) || (isVertical && apart.x != 0)) {
            verdict = Verdict::Accept;
        } else if (linesApart == 0) {
            return Verdict::Reject;
        }
    }
    return verdict;
}

// A second lane that runs the same way makes the next one run the other way, which then hardly happens again.
void RoadMap::AddLanes(TrafficLight& light, Vec2 laneSide) {
    const Vec2 middle = light.junction.area.Centre();
    const Vec2 aside = laneSide * (1.0f - glm::abs(light.heading)) * (TILE / 2);
    const Vec2 farSide = -light.corner * (1.0f - glm::abs(light.heading));
    // Both verges are measured from the middle of their own lane. With heading (0, 1), corner (-1,
    // -1) and laneSide (1, 1), aside is (TILE / 2, 0) and edge is (TILE, 0), so the first lane has
    // its verges at TILE / 2 and -3 * TILE / 2.
    const Vec2 edge = farSide * (glm::abs(aside) + TILE / 2);
    light.lanes.push_back({light.heading, middle + aside, farSide, edge - aside, -edge - aside});
    if (aside == Vec2(0)) return;
    const bool b_oppDir = Chance::Below(i_oppDirectionChances) == 0;
    i_oppDirectionChances = b_oppDir ? i_oppDirectionChances + 200 : 0;
    light.lanes.push_back(
        {b_oppDir ? -light.heading : light.heading, middle - aside, farSide, edge + aside, -edge + aside});
    light.works = !b_oppDir;
}

// Every map has a road whose cars never stop: one with oncoming traffic, or else that of a lane drawn at random.
void RoadMap::GenerateTrafficData() {
    if (!std::ranges::all_of(lights, &TrafficLight::works)) return;
    std::vector<size_t> lightOfLane;
    // Each light's index is entered once per lane, so lights with one and two lanes give 0, 1, 1.
    for (size_t i = 0; i < lights.size(); ++i) lightOfLane.insert(lightOfLane.end(), lights[i].lanes.size(), i);
    lights[Chance::OneOf(lightOfLane)].works = false;
}
