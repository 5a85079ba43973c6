/*
 * Moves a car along its lane and runs its patience while something holds it. Init sets the lane
 * and parks the car; a frame then either drives it or lets it wait. Waiting feeds the game's
 * tally, costs points and perhaps a life, and fills the bar. At the end of the lane the car is
 * parked again, not destroyed, so what belongs to one drive must be reset in RestCar.
 */
#include "games/traffic/vrkn/town/game_vrkz_car.h"

#include <glm/geometric.hpp>
#include <utility>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"
#include "gameframework/helpers/angle_of.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_front_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "games/traffic/vrkn/town/waiting_bar.h"
#include "shell/audio/audio_manager.h"

namespace {

constexpr float HORN_AFTER = 2;
constexpr float CAR_COUNTS_FROM = 3.9f;

}  // namespace

Ref<Game_VRKZ_Car> Game_VRKZ_Car::WithBody(Ref<OverlapShape> shape) {
    const Ref<Game_VRKZ_Car> car = shape->Owner()->Get<Game_VRKZ_Car>();
    // The bumper's shape has the same owner, so the owner alone would take a bumper for a car.
    return car && car->body == shape ? car : nullptr;
}

void Game_VRKZ_Car::Init(Ref<Game_VRKZ_Road> road, Vec2 start, Vec2 end) {
    parentRoad = road;
    spawnPoint = start;
    moveTarget = end;
    // With a patience of 10 the car is worried and costs points from 5 on, stops costing them at
    // 9, and is angry from 9.5.
    patience = {.waitingTime = road->Game_VRKN->levelParameters.carPatience, .angryTime = 0.5f};
    const Vec2 heading = glm::normalize(end - start);
    // Only the body turns. The bar hangs on the object itself and stays upright.
    body->object->rotation = AngleOf(heading);
    waitingBar->StandBeside(body->object->size, heading);
    RestCar();
}

void Game_VRKZ_Car::RestCar() {
    object->Hide();
    object->at = spawnPoint;
    // This also takes the car out of the game's count of waiting cars.
    SetWaiting(false);
    patience.Renew();
    // Renew leaves this flag alone. Cleared here, it lets the next drive begin with the first
    // deduction again, while RestartPatience keeps it and the deductions go on growing.
    patience.initialDeductionDone = false;
    isObstructed = Waited = hornActivated = outOfPatience = false;
}

void Game_VRKZ_Car::EveryFrame() {
    if (!parentRoad->Game_VRKN->roadManager->startRoad) return;
    if (!isObstructed) return Drive();
    // A car that is held outside the view goes back to its start instead of waiting unseen.
    if (!object->GetAbove<WorldView>()->Sees(body->object)) return RestCar();
    SetWaiting(true);
    if (patience.Left() > 0) {
        Wait();
    } else if (std::exchange(resetNow, false)) {
        // Wait set the flag and the exchange clears it, so the routine starts once, though this
        // branch is reached in every frame of the blinking.
        StartRoutine(RestartPatience());
    }
}

void Game_VRKZ_Car::Drive() {
    SetWaiting(false);
    const float moveSpeed = parentRoad->currentSpeedLimit / TownMeasures::KMH_PER_UNIT;
    object->at = MoveTowards(object->at, moveTarget, moveSpeed * Clock::FrameTime());
    if (object->at != moveTarget) return;
    parentRoad->Game_VRKN->BrainChartGameEvents(true);
    RestCar();
}

void Game_VRKZ_Car::Wait() {
    const Ref<Game_VRKN> game = parentRoad->Game_VRKN;
    // Patience used, not plain seconds: at a rate of 2 a frame of 0.02 seconds adds 0.04, to the
    // tally as well.
    const float used = Clock::FrameTime() * waitingRate;
    patience.Use(used);
    game->tally.cars.waitTime += used;
    Waited = resetNow = true;
    game->DeductForWaiting(patience, object->WorldPosition());
    // The flag keeps the answer of LoseLife, so after a false the next angry frame asks again.
    if (patience.mood == Patience::Mood::Angry && !outOfPatience)
        outOfPatience = game->LoseLife(object->WorldPosition());
    waitingBar->Show(patience, CAR_COUNTS_FROM);

    // The exchange comes last, so the horn is marked as used only when it is really due.
    if (!game->gameOngoing || patience.currentWaitingTime < HORN_AFTER || std::exchange(hornActivated, true)) return;
    const char* horn = carType == CARTYPE::BIG ? "./sounds/lorry_horn.wav" : "gameframework/traffic/sounds/horn.wav";
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), horn, false);
}

void Game_VRKZ_Car::SetWaiting(bool waiting) {
    // Only a change may pass, or the count would grow with every frame of waiting.
    if (std::exchange(isWaiting, waiting) == waiting) return;
    parentRoad->Game_VRKN->carsWaitingCount += waiting ? 1 : -1;
    waitingBar->object->SetActive(waiting);
}

Routine Game_VRKZ_Car::RestartPatience() {
    Run blinking = StartRoutine(waitingBar->Blink());
    co_await blinking;
    // Renewed only after the blinking, so until then no patience is left and Wait is not called.
    patience.Renew();
    outOfPatience = hornActivated = false;
}

Ref<Object> AddTownCar(Ref<Object> parent, std::string image, Game_VRKZ_Car::CARTYPE type) {
    auto object = parent->AddTemplate("TownCar");
    auto car = object->Add<Game_VRKZ_Car>();
    car->carType = type;
    object->Add<SoundSource>();

    const Vec2 size = type == Game_VRKZ_Car::CARTYPE::BIG ? TownMeasures::LORRY : TownMeasures::CAR;
    auto sprite = AddPicture(object, "CarSprite", std::move(image), {.size = size})->object;
    car->body = sprite->Add<OverlapShape>();
    // The shape sits on the sprite, and the owner leads WithBody back to the car.
    car->body->owner = object;

    // Fixed by its left end to the sprite's right edge, the bumper reaches out ahead and turns
    // with the body.
    auto bumper = sprite->AddChild(
        "Bumper", {.size = {TownMeasures::BUMPER, 0.3f}, .anchors = Anchors::Right, .pivot = Vec2(0, 0.5f)});
    car->bumper = bumper->Add<Game_VRKZ_FrontCollider>();
    car->bumper->parentCar = car;
    auto reach = bumper->Add<OverlapShape>();
    reach->owner = object;
    reach->entered += {car->bumper, &Game_VRKZ_FrontCollider::Enter};
    reach->left += {car->bumper, &Game_VRKZ_FrontCollider::Leave};

    car->waitingBar = AddWaitingBar(object);
    return object;
}
