/*
 * Takes a person from parked through waiting and crossing back to parked. Release starts either
 * the wait or the walk, and EveryFrame turns a wait into a walk once the lane allows it. The walk
 * ends the wait, moves the person to finalPos, scores it and gives it back to the lane, which
 * hides it for the next release. The lane must have called Init before that, as these steps ask it
 * for the light and the game.
 */
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/world/overlap_shape.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/waiting_bar.h"

namespace {

constexpr Vec2 FIGURE{0.64f, 0.96f};
// A walkSpeed of 10 gives 0.3 units a second.
constexpr float UNITS_PER_WALK_SPEED = 0.03f;
constexpr float PERSON_COUNTS_FROM = 3.8f;

}  // namespace

void Game_VRKZ_Pedestrian::Init(Ref<Game_VRKZ_PedestrianLane> lane) {
    const Game_VRKN::LevelParameters& parameters = lane->Game_VRKN->levelParameters;
    pedestrianLane = lane;
    walkSpeed = Chance::Between(parameters.pedSpeed.x, parameters.pedSpeed.y);
    patience = {.waitingTime = parameters.pedPatience, .angryTime = 0.3f};
    // Cancels the lane's own turn, so that the figure stays upright on a turned crossing.
    object->rotation = -lane->object->rotation;
}

void Game_VRKZ_Pedestrian::Release() {
    object->Show();
    waitingBar->object->Hide();
    // Decided once, on arrival. Someone who finds the light right but a car still on the crossing
    // counts as having waited too.
    Waited = !pedestrianLane->LetsPeopleGo();
    StartRoutine(Waited ? StartWaitingTime() : StartCrossing());
}

void Game_VRKZ_Pedestrian::Meet(Ref<OverlapShape> other) {
    if (Game_VRKZ_Car::WithBody(other)) pedestrianLane->GetNewPosition(this);
}

void Game_VRKZ_Pedestrian::EveryFrame() {
    if (!isCrossing && pedestrianLane->LetsPeopleGo()) StartRoutine(StartCrossing());
}

Routine Game_VRKZ_Pedestrian::StartWaitingTime() {
    const Ref<Game_VRKN> game = pedestrianLane->Game_VRKN;
    while (true) {
        patience.Renew();
        patience.initialDeductionDone = false;
        while (patience.Left() > 0) {
            waitingBar->Show(patience, PERSON_COUNTS_FROM);
            co_await NextFrame();
            // When the traffic is stopped, the wait ends here without costing a life.
            if (!game->roadManager->startRoad) co_return;
            patience.Use(Clock::FrameTime());
            game->tally.pedestrians.waitTime += Clock::FrameTime();
            game->DeductForWaiting(patience, object->WorldPosition());
        }
        // Spent patience costs a life, and after the blinking it starts afresh, so one person can
        // cost several lives.
        game->LoseLife(object->WorldPosition());
        Run blinking = StartRoutine(waitingBar->Blink());
        co_await blinking;
    }
}

Routine Game_VRKZ_Pedestrian::StartCrossing() {
    const Ref<Game_VRKN> game = pedestrianLane->Game_VRKN;
    // Set before the first pause, so that EveryFrame does not start a second walk and the lane
    // holds the cars from now on.
    isCrossing = true;
    co_await Seconds(0.5f);
    // Cars already on the crossing may still drive off. StartWaitingTime keeps running until the
    // pauses are over, so patience is used up meanwhile.
    co_await Until([&] { return !pedestrianLane->HasCarInside(); });
    co_await Seconds(0.3f);

    StopRoutines<&Game_VRKZ_Pedestrian::StartWaitingTime>();
    waitingBar->object->Hide();
    pedAnimator->SetBool("Walking", true);
    // The exact comparison needs MoveTowards to end on the target itself. The walk is a straight
    // line, so y arrives together with x.
    while (object->at.x != finalPos.x) {
        // The walk adds to the tally's waiting time, but no longer to this person's patience.
        game->tally.pedestrians.waitTime += Clock::FrameTime();
        object->at = MoveTowards(object->at, finalPos, walkSpeed * UNITS_PER_WALK_SPEED * Clock::FrameTime());
        co_await NextFrame();
    }
    game->CountCrossing(game->tally.pedestrians, Waited, object->WorldPosition());
    game->BrainChartGameEvents(true);
    pedestrianLane->GetNewPosition(this);
}

Ref<Object> AddTownPerson(Ref<Object> parent, std::string image) {
    auto object = parent->AddTemplate("TownPerson", {.size = {0.3f, 0.3f}});
    auto person = object->Add<Game_VRKZ_Pedestrian>();
    object->Add<OverlapShape>()->entered += {person, &Game_VRKZ_Pedestrian::Meet};

    auto animator = AddPicture(object, "Figure", std::move(image), {.size = FIGURE})->object->Add<Animator>();
    animator->AddState("Arrive", {.tracks = {Track::Alpha({{0, 0}, {0.3f, 1}})}});
    animator->AddState("Walk", {.loop = true, .tracks = {Track::Rotation({{0, -7}, {0.25f, 7}, {0.5f, -7}})}});
    animator->AddTransition("Arrive", "Walk", When::Bool("Walking"));
    person->pedAnimator = animator;
    person->waitingBar = AddWaitingBar(object);
    person->waitingBar->StandAbove(FIGURE);
    return object;
}
