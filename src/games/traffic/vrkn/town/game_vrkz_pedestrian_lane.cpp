/*
 * Runs a crossing with a fixed pool of people, who are hidden and shown again instead of being
 * made anew. Init fills the pool and must come before the traffic starts, since EveryFrame indexes
 * it when it releases the next person. Cars and people ask the same light and the same pool whose
 * turn it is, and both are held while a car is still on the crossing at the people's light.
 */
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/world/overlap_shape.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"

namespace {

/// Where people appear on the right side, and where those from the left are across: from the kerb.
constexpr std::array<Vec2, 2> SPAWN_SPOTS{{{0.5f, -0.36f}, {1.1f, 0.36f}}};
constexpr float DESTINATION = 0.4f;

}  // namespace

bool Game_VRKZ_PedestrianLane::HoldsCars() const {
    return !pedestrianLight->toggle ||
           std::ranges::any_of(spawnPool, [](const auto& person) { return person->isCrossing; });
}

bool Game_VRKZ_PedestrianLane::LetsPeopleGo() const { return !pedestrianLight->toggle && !HasCarInside(); }

bool Game_VRKZ_PedestrianLane::HasCarInside() const {
    return std::ranges::any_of(Get<OverlapShape>()->Touching(),
                               [](const auto& shape) { return bool(Game_VRKZ_Car::WithBody(shape)); });
}

void Game_VRKZ_PedestrianLane::Init() {
    // Fills up to the full number, so a second call adds nobody.
    while (std::ssize(spawnPool) < pedestriansToSpawn) {
        auto pedestrian = Copy(Chance::OneOf(Game_VRKN->pedestrianPrefabs), object)->Get<Game_VRKZ_Pedestrian>();
        pedestrian->Init(this);
        GetNewPosition(pedestrian);
        spawnPool.push_back(pedestrian);
    }
}

void Game_VRKZ_PedestrianLane::GetNewPosition(Ref<Game_VRKZ_Pedestrian> pedestrian) const {
    const float side = Chance::Below(2) == 0 ? 1 : -1;
    const float kerb = object->size.x / 2;
    const Vec2 spot = Chance::OneOf(SPAWN_SPOTS);
    // Hiding also clears isCrossing, which stops this person from holding the cars.
    pedestrian->object->Hide();
    // With a crossing 2 wide the kerb is at 1. Side 1 and the first spot give a start at (1.5,
    // -0.36) and an end at (-1.4, 0).
    pedestrian->object->at = {side * (kerb + spot.x), spot.y};
    pedestrian->finalPos = {-side * (kerb + DESTINATION), 0};
}

void Game_VRKZ_PedestrianLane::Reset() {
    for (const auto& pedestrian : spawnPool) GetNewPosition(pedestrian);
}

void Game_VRKZ_PedestrianLane::EveryFrame() {
    if (!Game_VRKN->roadManager->startRoad || Clock::Now() <= nextSpawnTime) return;
    if (Game_VRKN->tally.pedestrians.crossed < pedestrianCountStart) return;
    // Looks at each person once at most. If all are out, nextSpawnTime stays in the past and the
    // next frame tries again.
    for (int tried = 0; tried < pedestriansToSpawn; ++tried) {
        const Ref<Game_VRKZ_Pedestrian> pedestrian = spawnPool[currentSpawnIndex];
        currentSpawnIndex = (currentSpawnIndex + 1) % pedestriansToSpawn;
        if (pedestrian->object->IsActive()) continue;
        pedestrian->Release();
        ++Game_VRKN->tally.pedestrians.spawned;
        const Vec2 rate = Game_VRKN->levelParameters.pedSpawnRate;
        nextSpawnTime = Clock::Now() + Chance::Between(rate.x, rate.y);
        return;
    }
}
