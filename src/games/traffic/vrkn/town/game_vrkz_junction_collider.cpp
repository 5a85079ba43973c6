/*
 * Counts the cars inside by the direction of their road, so that a bumper can ask whether cross
 * traffic is in its way. Enter and Leave keep the counts, and a car that leaves in sight is
 * scored. EveryFrame clears both counts when they would block each other.
 */
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"

#include "engine/core/log.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "shell/audio/audio_manager.h"

bool Game_VRKZ_JunctionCollider::IsOpenTo(Ref<Game_VRKZ_Road> road) const {
    // One toggle serves both roads: on opens the horizontal one, off the vertical one, so they are
    // never open together.
    return trafficLight->toggle == road->IsHorizontal();
}

bool Game_VRKZ_JunctionCollider::HasCrossTraffic(Ref<Game_VRKZ_Road> road) const {
    return (road->IsHorizontal() ? verticalCars : horizontalCars) > 0;
}

int& Game_VRKZ_JunctionCollider::CarsOf(Ref<Game_VRKZ_Road> road) {
    return road->IsHorizontal() ? horizontalCars : verticalCars;
}

void Game_VRKZ_JunctionCollider::Enter(Ref<OverlapShape> other) {
    const Ref<Game_VRKZ_Car> car = Game_VRKZ_Car::WithBody(other);
    if (!car) return;
    ++CarsOf(car->parentRoad);
    const bool isLorry = car->carType == Game_VRKZ_Car::CARTYPE::BIG;
    const char* engine = isLorry ? "./sounds/lorry_drive_by.wav" : "gameframework/traffic/sounds/drive_by.wav";
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), engine, false);
}

void Game_VRKZ_JunctionCollider::Leave(Ref<OverlapShape> other) {
    const Ref<Game_VRKZ_Car> car = Game_VRKZ_Car::WithBody(other);
    if (!car) return;
    int& inside = CarsOf(car->parentRoad);
    // EveryFrame may have cleared the counts while cars were still inside. When two of one road
    // then leave, the count stays at 0 instead of falling to -2.
    inside = std::max(inside - 1, 0);
    if (car->object->IsShown()) Game_VRKN->CountCrossing(Game_VRKN->tally.cars, car->Waited, object->WorldPosition());
}

// Cars of both roads inside would wait for each other for good.
void Game_VRKZ_JunctionCollider::EveryFrame() {
    if (horizontalCars == 0 || verticalCars == 0) return;
    // With both at zero no bumper sees cross traffic, and the road with the open light can move
    // again.
    horizontalCars = verticalCars = 0;
    Log::Info("Car stuck prevented");
}
