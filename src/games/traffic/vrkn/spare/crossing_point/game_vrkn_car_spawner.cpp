/*
 * Draws one of three patterns at the start and walks through it in a ring, taking a car from the
 * pool for each 1. With twelve steps of 1.5 seconds a round lasts 18 seconds.
 */
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_car_spawner.h"

#include "engine/core/chance.h"
#include "engine/core/log.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_car.h"

void Game_VRKN_CarSpawner::WhenStarted() {
    // Its first step finds no pattern yet, so no car comes at once.
    StartRoutine(SpawnCars());
    // From 0 to 2, as an index into the patterns; the log counts from 1.
    const int choice = Chance::Below(3);
    spawnpattern = std::array{pattern1, pattern2, pattern3}[choice];
    Log::Info("The pattern selected is :{}", choice + 1);
}

Routine Game_VRKN_CarSpawner::SpawnCars() {
    for (size_t step = 0;; step = (step + 1) % spawnpattern.size()) {
        if (spawnpattern[step] == 1 && object->at.x != 0) {
            auto car = PoolManager::Spawn(Chance::OneOf(cars), object->WorldPosition())->Get<Game_VRKN_Car>();
            car->object->SetScale(0.15f);
            car->speed = car_speed;
            car->vect = spawnqueue;
        }
        co_await Seconds(1.5f);
    }
}
