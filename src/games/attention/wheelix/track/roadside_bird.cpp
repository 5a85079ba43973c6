/*
 * Keeps a bird beside the track until the bicycle is near, then sends it up and destroys it.
 * EveryFrame watches the distance and starts FlyOff, which plays the "Fly" state that
 * AddBirdTemplate defines under that name.
 */
#include "games/attention/wheelix/track/roadside_bird.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/core/chance.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "shell/kit/kit.h"

void RoadsideBird::EveryFrame() {
    // Zero means not yet drawn. The range starts at 5, so a drawn distance is kept.
    if (courage == 0) courage = Chance::Between(5.0f, 11.0f);
    if (isFlying || object->at.x - mainScript->bicycle->object->at.x > courage) return;
    // Set before the routine starts, so that later frames don't begin a second flight.
    isFlying = true;
    StartRoutine(FlyOff());
}

Routine RoadsideBird::FlyOff() {
    constexpr float SECONDS = 1.8f;
    const Vec2 way{Chance::Between(8.0f, 30.0f), Chance::Between(12.0f, 18.0f)};
    Get<Animator>()->Play("Fly");
    Tween flight = Tween::Move(object, object->at + way, SECONDS, {.ease = Ease::In});
    co_await flight;
    object->Destroy();
}

Ref<Object> AddBirdTemplate(Ref<Object> ground, Ref<Game_Wheelix> game) {
    auto bird = ground->AddChild("Bird", {.size = {1.8f, 1.4f}, .pivot = Vec2(0.5f, 0)});
    AddPicture(bird, "Body", "./art/sparrow.svg", Filling());
    AddPicture(bird, "Wing", "./art/sparrow_wing.svg", {.at = {0, 0.1f}, .size = {1.1f, 1}, .pivot = Vec2(0.8f, 0)});
    bird->Add<RoadsideBird>()->mainScript = game;
    auto animator = bird->Add<Animator>();
    // The body rests for 1.1 seconds, then dips twice before the loop restarts at 1.9.
    animator->AddState("Peck",
                       {.loop = true,
                        .tracks = {Track::Rotation({{0, 0}, {1.1f, 0}, {1.3f, -28}, {1.5f, 0}, {1.7f, -28}, {1.9f, 0}}),
                                   Track::Stretch({{0, {1, 0.4f}}}).On("Wing")}});
    animator->AddState(
        "Fly",
        {.loop = true, .tracks = {Track::Stretch({{0, {1, 1}}, {0.1f, {1, -0.7f}}, {0.2f, {1, 1}}}).On("Wing")}});
    return bird;
}
