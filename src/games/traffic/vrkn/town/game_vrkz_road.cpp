/*
 * Sends cars down the lanes from pools of fixed size, each lane by its own timer, and keeps one
 * speed limit for the road. InitRoad must have filled the pools before the traffic starts, because
 * ReleaseCar indexes them. The slider, its text and the signs are brought in line by
 * UpdateSpeedLimitSlider, which WhenShown also calls to begin at the level's lowest speed.
 */
#include "games/traffic/vrkn/town/game_vrkz_road.h"

#include "engine/canvas/label.h"
#include "engine/controls/slider.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/world/overlaps.h"
#include "engine/world/world_view.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "shell/localization/localized.h"

void Game_VRKZ_Road::WhenShown() {
    currentSpeedLimit = Game_VRKN->levelParameters.AICarSpeed.x;
    if (!speedSlider) return;
    const Vec2 range = Game_VRKN->levelParameters.carSpeed;
    speedSlider->value = speedSlider->minValue = range.x;
    speedSlider->maxValue = range.y;
    UpdateSpeedLimitSlider(range.x);
}

void Game_VRKZ_Road::UpdateSpeedLimitSlider(float speed) {
    currentSpeedLimit = speed;
    const std::string number = std::to_string(Truncate(speed));
    speedSliderText->text = Localized("VRKN_Speed", number);
    for (const auto& sign : speedSigns) sign->text = number;
}

void Game_VRKZ_Road::InitRoad() {
    for (Lane& lane : lanes) {
        const bool rises = lane.direction == VRKZ_Direction::BottomToTop;
        while (std::ssize(lane.SpawnPool) < numberOfSpawns) {
            auto car = Copy(Chance::OneOf(Game_VRKN->carPrefabs), object)->Get<Game_VRKZ_Car>();
            // The flag serves as an index: a rising lane passes points 0 and 1, the other kind 1
            // and 0.
            car->Init(this, lane.SpawnPoints[!rises], lane.SpawnPoints[rises]);
            lane.SpawnPool.push_back(car);
        }
    }
}

void Game_VRKZ_Road::Reset() {
    for (const Lane& lane : lanes) {
        for (const auto& car : lane.SpawnPool) car->RestCar();
    }
}

void Game_VRKZ_Road::EveryFrame() {
    if (!Game_VRKN->roadManager->startRoad) return;
    for (Lane& lane : lanes) {
        if (Clock::Now() >= lane.nextSpawnTime) ReleaseCar(lane, &lane == &lanes.front());
    }
}

void Game_VRKZ_Road::ReleaseCar(Lane& lane, bool isFirstLane) {
    // The index moves on even if the road is full, so that car misses its turn. It starts at 0, so
    // the first car out is number 1, and number 0 follows number 7.
    lane.currentSpawnIndex = (lane.currentSpawnIndex + 1) % numberOfSpawns;
    if (isFirstLane && IsFull()) {
        Log::Info("Road is full");
    } else {
        lane.SpawnPool[lane.currentSpawnIndex]->object->Show();
        ++Game_VRKN->tally.cars.spawned;
    }
    const Vec2 phase = Game_VRKN->currentPhasing;
    const Vec2 rate = Game_VRKN->levelParameters.carSpawnRate;
    const float factor = isFirstLane ? Chance::Between(phase.x, phase.y) : 1;
    // With a rate of 2 to 4 seconds and a phase of 0.5 to 1, the first lane waits between 1 and 4
    // seconds, any other between 2 and 4.
    lane.nextSpawnTime = Clock::Now() + factor * Chance::Between(rate.x, rate.y);
}

bool Game_VRKZ_Road::IsFull() const {
    const Vec2 end = lanes.front().SpawnPoints[0];
    // A line one unit long, upwards from the lane's first point. One car that touches it is
    // enough.
    const auto shapes = Overlaps::In(object->GetAbove<WorldView>()->world, {end, end + Vec2(0, 1)});
    return std::ranges::any_of(shapes, [](const auto& shape) { return bool(Game_VRKZ_Car::WithBody(shape)); });
}
