/*
 * Deals a random track from left to right and answers questions about it during the ride. Deal
 * appends ground at the right end, with obstacles and slopes among level pieces; a gap ends one
 * stretch and starts another. Coins, take-offs and trees come after the last piece of ground,
 * because they take their heights from it and keep clear of the obstacles. The look-ahead queries
 * return the first match, so they rely on obstacles and take-offs lying in ascending x.
 */
#include "games/attention/wheelix/track/ride_track.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/chance.h"
#include "engine/math/maths.h"

namespace {

/// Level ground at the start, and the room that the longest turn of the dealing needs.
constexpr float OPENING = 40;
// An obstacle with its run-up and landing takes at most 22 + 6.6 + 20 = 48.6, so it ends before
// the finish.
constexpr float LONGEST_TURN = 55;
/// Level ground before the finish, for those who wait there.
constexpr float FINISH_ROOM = 10;
constexpr float LEAST_RISE = 2.5f;
constexpr float SHORTEST_SLOPE = 16;
// A rise of 6 needs a length of about 16.3 to stay within 30 degrees, and 16.3 * 1.4 = 22.9 is
// just below this.
constexpr float LONGEST_SLOPE = 23;
constexpr int SLOPE_SEGMENTS = 14;

constexpr float COIN_HEIGHT = 3;
constexpr float COIN_JUMP_HEIGHT = 7;
constexpr float COIN_PITCH = 3.5f;
constexpr float COIN_ROW_PITCH = 28;
constexpr int COINS_IN_A_ROW = 3;
/// Of a row that only a jump reaches.
constexpr float HIGH_COINS[COINS_IN_A_ROW] = {7.5f, 8.5f, 7.5f};
/// So far before its first coin a jump reaches all of it.
constexpr float HIGH_ROW_TAKE_OFF = 2.5f;

}  // namespace

RideTrack RideTrack::Deal(Terrain terrain, float distance) {
    RideTrack track{.stretches = {{{-MARGIN, START_HEIGHT}, {OPENING, START_HEIGHT}}}};
    const bool hasObstacles = terrain.logs || terrain.gaps;
    for (bool gapsTurn = Chance::Hits(0.5f); track.End().x + LONGEST_TURN < distance; gapsTurn = !gapsTurn) {
        // Where the terrain has both kinds they alternate; with one kind, that one comes whatever
        // the turn.
        if (hasObstacles) track.AddObstacle(terrain.gaps && (gapsTurn || !terrain.logs));
        if (!terrain.hills) track.AddLevel(Chance::Between(5.0f, 25.0f));
        for (int slopes = terrain.hills ? Chance::Between(1, 3) : 0; slopes > 0; --slopes)
            if (track.End().x + LONGEST_SLOPE + FINISH_ROOM < distance) track.AddSlope();
    }
    // A last level piece may have passed the finish, but by less than MARGIN, so this length stays
    // positive.
    track.AddLevel(distance + MARGIN - track.End().x);
    track.LayCoins(distance, !hasObstacles);
    track.PlantTrees();
    return track;
}

float RideTrack::HeightAt(float x) const {
    Vec2 before = stretches.front().front();
    for (const std::vector<Vec2>& stretch : stretches) {
        for (Vec2 point : stretch) {
            // Over a gap, before is the near edge and point the far one, both at the same height.
            if (point.x >= x) return Lerp(before.y, point.y, InverseLerp(before.x, point.x, x));
            before = point;
        }
    }
    return before.y;
}

float RideTrack::ToNextTakeOff(float x) const {
    // Take-offs come either from high rows or from obstacles, never from both in one track, so
    // they need no sorting.
    for (Vec2 place : takeOffs)
        if (place.x > x) return place.x - x;
    return std::numeric_limits<float>::infinity();
}

float RideTrack::ToNextObstacle(float x) const {
    for (const Obstacle& obstacle : obstacles)
        if (obstacle.place.x > x) return obstacle.place.x - x;
    return std::numeric_limits<float>::infinity();
}

void RideTrack::AddLevel(float length) { stretches.back().push_back(End() + Vec2(length, 0)); }

// Half a wave, towards the farther of the two limits.
void RideTrack::AddSlope() {
    const Vec2 from = End();
    // From height 2 this climbs by 2.5 to 6, from height 7 it drops by as much. The ground thus
    // stays between 1 and TOP_HEIGHT.
    const float rise = from.y < TOP_HEIGHT / 2 ? Chance::Between(LEAST_RISE, std::min(TOP_HEIGHT - from.y, 6.0f))
                                               : -Chance::Between(LEAST_RISE, std::min(from.y - 1, 6.0f));
    // Half a wave is steepest in its middle, where the gradient is rise * PI / 2 / length.
    const float steepest = std::abs(rise) * PI / 2 / std::tan(Radians(STEEPEST_SLOPE));
    const float length = std::max(steepest, SHORTEST_SLOPE) * Chance::Between(1.0f, 1.4f);
    for (int segment = 1; segment <= SLOPE_SEGMENTS; ++segment) {
        const float share = static_cast<float>(segment) / SLOPE_SEGMENTS;
        // The cosine is flat at both ends, so a slope joins level ground without a kink.
        stretches.back().push_back(from + Vec2(length * share, rise * (1 - std::cos(PI * share)) / 2));
    }
}

void RideTrack::AddObstacle(bool isGap) {
    AddLevel(RUN_UP);
    // The place must be taken first, since the new stretch moves End to the far edge of the gap.
    obstacles.push_back({End() + Vec2(isGap ? GAP_WIDTH / 2 : 0, 0), isGap});
    if (isGap) stretches.push_back({End() + Vec2(GAP_WIDTH, 0)});
    AddLevel(LANDING);
}

void RideTrack::LayCoins(float distance, bool everySecondRowIsHigh) {
    bool high = false;
    for (float row = OPENING / 2; row < distance - COINLESS_END; row += COIN_ROW_PITCH) {
        for (int i = 0; i < COINS_IN_A_ROW; ++i) {
            const float x = row + static_cast<float>(i) * COIN_PITCH;
            if (!IsNearAnObstacle(x, 12)) coins.emplace_back(x, HeightAt(x) + (high ? HIGH_COINS[i] : COIN_HEIGHT));
        }
        if (high) MarkTakeOff(row - HIGH_ROW_TAKE_OFF);
        high = everySecondRowIsHigh && !high;
    }
    for (const Obstacle& obstacle : obstacles) {
        coins.push_back(obstacle.place + Vec2(0, COIN_JUMP_HEIGHT));
        MarkTakeOff(obstacle.place.x - TAKE_OFF);
    }
    // An obstacle can stand within the last 50. Its coin goes, but its take-off stays, as the jump
    // is still needed.
    std::erase_if(coins, [&](Vec2 coin) { return coin.x >= distance - COINLESS_END; });
}

void RideTrack::MarkTakeOff(float x) { takeOffs.emplace_back(x, HeightAt(x)); }

// One level in five leads through a pine wood.
void RideTrack::PlantTrees() {
    const bool pines = Chance::Below(TREE_KINDS) == PINE;
    for (float x = -MARGIN / 2; x < End().x; x += Chance::Between(9.0f, 24.0f)) {
        if (IsNearAnObstacle(x, 8)) continue;
        trees.push_back({{x, HeightAt(x)}, pines ? PINE : Chance::Below(PINE), Chance::Hits(0.5f)});
    }
}

const RideTrack::Obstacle* RideTrack::GapAt(float x) const {
    // The edges themselves count as ground. The pointer leads into obstacles and holds until that
    // vector changes.
    const auto found = std::ranges::find_if(
        obstacles, [&](const Obstacle& one) { return one.isGap && std::abs(one.place.x - x) < GAP_WIDTH / 2; });
    return found == obstacles.end() ? nullptr : &*found;
}

bool RideTrack::IsNearAnObstacle(float x, float reach) const {
    return std::ranges::any_of(obstacles, [&](const Obstacle& one) { return std::abs(one.place.x - x) < reach; });
}
