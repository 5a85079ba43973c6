/*
 * Turns what the front of a car overlaps into that car's isObstructed flag. Enter notes the
 * crossing, junction or car ahead, and EveryFrame weighs them again, since lights change while the
 * car stands. The order there matters: the crossing writes the flag first, the junction may
 * override it, and a car ahead has the last word. A crossing is let go in EveryFrame or on hiding,
 * not in Leave.
 */
#include "games/traffic/vrkn/town/game_vrkz_front_collider.h"

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/world/overlap_shape.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"

bool Game_VRKZ_FrontCollider::IsCarOfThisRoad(Ref<OverlapShape> shape) const {
    const Ref<Game_VRKZ_Car> car = Game_VRKZ_Car::WithBody(shape);
    return car && car->parentRoad == parentCar->parentRoad;
}

Ref<Game_VRKN_Traffic> Game_VRKZ_FrontCollider::RedLight() const {
    // A crossing that holds the car just because someone is still walking has no light against it
    // and is passed over.
    if (pedLane && !pedLane->pedestrianLight->toggle) return pedLane->pedestrianLight;
    if (currentJunction && !currentJunction->IsOpenTo(parentCar->parentRoad)) return currentJunction->trafficLight;
    return nullptr;
}

void Game_VRKZ_FrontCollider::Enter(Ref<OverlapShape> other) {
    // A crossing that is open on entry is not noted, so a later change of its light does not stop
    // a car already on it.
    if (auto lane = other->Get<Game_VRKZ_PedestrianLane>(); lane && lane->HoldsCars()) {
        pedLane = lane;
        parentCar->waitingRate = 1.5f;
        parentCar->isObstructed = true;
    } else if (auto junction = other->Get<Game_VRKZ_JunctionCollider>()) {
        currentJunction = junction;
        if (!junction->IsOpenTo(parentCar->parentRoad)) parentCar->isObstructed = true;
    } else if (IsCarOfThisRoad(other)) {
        // A restart still pending from the last car ahead must not clear the flag now that another
        // one blocks.
        StopRoutines<&Game_VRKZ_FrontCollider::DelayedAcceleration>();
        parentCar->isObstructed = blockedByCar = true;
    }
}

void Game_VRKZ_FrontCollider::Leave(Ref<OverlapShape> other) {
    if (other->Get<Game_VRKZ_JunctionCollider>()) {
        currentJunction = nullptr;
    } else if (IsCarOfThisRoad(other)) {
        blockedByCar = false;
        StartRoutine(DelayedAcceleration(Chance::Between(0.5f, 1.0f)));
    }
}

Routine Game_VRKZ_FrontCollider::DelayedAcceleration(float seconds) {
    co_await Seconds(seconds);
    parentCar->isObstructed = pedLane && pedLane->HoldsCars();
}

void Game_VRKZ_FrontCollider::EveryFrame() {
    if (pedLane) {
        parentCar->isObstructed = pedLane->HoldsCars();
        if (!parentCar->isObstructed) pedLane = nullptr;
    }
    if (currentJunction) ObeyJunction();
    if (blockedByCar) parentCar->isObstructed = true;
}

// A light that turns against a car which is moving into the junction does not stop it.
void Game_VRKZ_FrontCollider::ObeyJunction() {
    if (currentJunction->HasCrossTraffic(parentCar->parentRoad)) {
        parentCar->isObstructed = true;
    } else if (currentJunction->IsOpenTo(parentCar->parentRoad) && !blockedByCar) {
        // The countdown pauses while the junction is closed or blocked and keeps what is left. At
        // 60 frames a second, 0.3 seconds take about 18 open frames.
        accelDelay -= Clock::FrameTime();
        if (accelDelay > 0) return;
        parentCar->isObstructed = false;
        accelDelay = START_DELAY;
    }
}
