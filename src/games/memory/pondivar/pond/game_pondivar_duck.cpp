/*
 * Moves and draws one duck of the pond. Init seats it, Fly sends it along random curves and back
 * home, and PlayEndAnimation lets it fly off or dive. FlyTo places the bird for all flights, while
 * Idle bobs it whenever isSitting is set. Both write the bird's image and position, so each
 * routine that takes over from sitting clears isSitting first. The bird's position is an offset
 * from home.
 */
#include "games/memory/pondivar/pond/game_pondivar_duck.h"

#include <fmt/core.h>

#include <cmath>

#include "engine/animation/tween.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

constexpr const char* KIND_NAMES[Flock::MAXDUCKTYPE] = {"white", "black", "yellow"};
constexpr float LONGEST_DELAY = 0.4f;
constexpr float WING_BEAT_SECONDS = 0.24f;
constexpr float SECONDS_BEFORE_DIVING = 1;

constexpr float BOB_HEIGHT = 6;
constexpr float BLINK_EVERY = 3.7f;
constexpr float BLINK_SECONDS = 0.15f;
constexpr float DIP_EVERY = 8.3f;
constexpr float DIP_SECONDS = 0.9f;
constexpr float DIP_DEGREES = 12;

Vec2 WanderTarget() { return {Chance::Between(-390.0f, 390.0f), Chance::Between(-390.0f, 520.0f)}; }

Vec2 FarAway() {
    const float side = Chance::Hits(0.5f) ? 1 : -1;
    return {side * Chance::Between(700.0f, 900.0f), Chance::Between(630.0f, 910.0f)};
}

}  // namespace

std::string Game_Pondivar_Duck::ImageOf(int kind, const char* pose) {
    return fmt::format("./art/{}_{}.svg", KIND_NAMES[kind], pose);
}

void Game_Pondivar_Duck::Init(const Flock::Duck& dealt) {
    // A flight or dive left from the round before would otherwise go on moving the newly seated
    // bird.
    StopAllRoutines();
    home = dealt;
    object->at = home.place;
    i_selected->Hide();
    mark->object->Hide();
    reason->object->Hide();
    FlyTo(home.place, home.facesLeft);
    SitDown();
    object->Show();
    Tween::Fade(bird->object, 0, 0);
    Tween::Fade(bird->object, 1, 0.3f, {.unscaled = unscaled});
}

Routine Game_Pondivar_Duck::Fly(float seconds) {
    isSitting = false;
    // Until the delay is over, CurveStep isn't called and the bird keeps still, so the ducks take
    // off one after another. The delay is part of the flight's seconds, so they still land
    // together.
    const float f_maxdelay = Chance::Between(0.0f, LONGEST_DELAY);
    CreateACurve(WanderTarget());
    for (float time = 0; time < seconds; time += FrameTime()) {
        if (time >= f_maxdelay && CurveStep()) CreateACurve(WanderTarget());
        co_await NextFrame();
    }

    const Vec2 c_startPos = home.place + bird->object->at;
    for (float time = 0; time < 1; time += FrameTime()) {
        FlyTo(Lerp(c_startPos, home.place, time), c_startPos.x > home.place.x);
        co_await NextFrame();
    }
    // The loop ends short of the exact spot, so the bird is set on it here. The inequality flips
    // the side for a duck that turns: one that faced left now faces right.
    FlyTo(home.place, home.facesLeft != home.b_turn);
    SitDown();
}

Routine Game_Pondivar_Duck::PlayEndAnimation(bool b_correct) {
    i_selected->Hide();
    mark->Show(b_correct);
    return b_correct ? FlyAway() : Dive();
}

Routine Game_Pondivar_Duck::FlyAway() {
    isSitting = false;
    object->BringToFront();
    CreateACurve(FarAway());
    // The curve takes 1 / f_speed seconds, so the bird is gone as it ends: at a speed of 0.5,
    // after 2 seconds. CreateACurve has to draw the speed first.
    Tween::Fade(bird->object, 0, 1 / f_speed, {.ease = Ease::In, .unscaled = unscaled});
    while (!CurveStep()) co_await NextFrame();
}

// It sits on for a moment, so that one sees which way it faces.
Routine Game_Pondivar_Duck::Dive() {
    for (float time = 0; time < SECONDS_BEFORE_DIVING; time += FrameTime()) co_await NextFrame();
    // Idle would put the sitting image back in the next frame.
    isSitting = false;
    bird->image = ImageOf(home.i_duckType, "diving");
    Tween::Fade(bird->object, 0, 0.4f, {.ease = Ease::In, .unscaled = unscaled});
}

void Game_Pondivar_Duck::Explain(const std::string& key) {
    reason->text = Localized(key);
    // The text is set first, as the tag's width follows from it.
    reason->object->size.x = reason->PreferredSize().x + 40;
    reason->object->Show();
}

void Game_Pondivar_Duck::CreateACurve(Vec2 end) {
    f_speed = Chance::Between(0.5f, 1.5f);
    curveTime = 0;
    startPt = home.place + bird->object->at;
    endPt = end;
}

// A quadratic curve whose control point lies close to the start, so the bird sets off slowly and
// gains speed. From (0, 0) to (400, 200), it is at (101, 52.5) when half the time is over. Returns
// true once the curve is done.
bool Game_Pondivar_Duck::CurveStep() {
    curveTime += FrameTime() * f_speed;
    const Vec2 controlPt = startPt + Vec2(2, 5);
    FlyTo(Lerp(Lerp(startPt, controlPt, curveTime), Lerp(controlPt, endPt, curveTime), curveTime), endPt.x < startPt.x);
    return curveTime > 1;
}

void Game_Pondivar_Duck::FlyTo(Vec2 place, bool facingLeft) {
    // The wings are up for the first 0.12 seconds of each beat and down for the rest.
    wingTime = Repeat(wingTime + FrameTime(), WING_BEAT_SECONDS);
    bird->image = ImageOf(home.i_duckType, wingTime < WING_BEAT_SECONDS / 2 ? "up" : "down");
    bird->object->at = place - home.place;
    bird->object->scale.x = facingLeft ? -1 : 1;
    bird->object->rotation = 0;
}

void Game_Pondivar_Duck::SitDown() {
    isSitting = true;
    bird->image = ImageOf(home.i_duckType);
    // Random starts and bob lengths keep the ducks from moving in step.
    idleTime = Chance::Between(0.0f, DIP_EVERY);
    bobSeconds = Chance::Between(1.8f, 2.3f);
}

void Game_Pondivar_Duck::EveryFrame() {
    if (isSitting) Idle();
}

void Game_Pondivar_Duck::Idle() {
    idleTime += FrameTime();
    bird->object->at.y = BOB_HEIGHT * std::sin(2 * PI * idleTime / bobSeconds);
    bird->image = ImageOf(home.i_duckType, Repeat(idleTime, BLINK_EVERY) < BLINK_SECONDS ? "blinking" : "sitting");
    // Runs from 0 to 1 in the first 0.9 seconds of every 8.3 and then stays at 1, where the sine
    // is back at about 0. At 0.45 seconds it is 0.5, the full 12 degrees. The sign of the scale
    // mirrors the tilt along with the bird.
    const float dip = std::min(Repeat(idleTime, DIP_EVERY) / DIP_SECONDS, 1.0f);
    bird->object->rotation = -bird->object->scale.x * DIP_DEGREES * std::sin(PI * dip);
}

float Game_Pondivar_Duck::FrameTime() const { return unscaled ? Clock::RealFrameTime() : Clock::FrameTime(); }

// Builds the duck hidden, and Init has to seat it before it is seen. The tag starts with no width,
// which Explain sets.
Ref<Game_Pondivar_Duck> AddDuck(Ref<Object> field, std::string name, bool unscaled) {
    auto seat = AddBox(field, std::move(name), Color::Clear, 0, {.size = {150, 140}, .active = false})->object;
    seat->Add<Button>();
    auto duck = seat->Add<Game_Pondivar_Duck>();
    duck->i_selected =
        AddShape(seat, "Selected", Palette::Base.WithAlpha(0.6f), Picture::ROUND, {.at = {0, -6}, .size = {200, 200}})
            ->object;
    AddShape(duck->i_selected, "Ring", Palette::Sun, Picture::ROUND, Filling())->stroke = 12;
    duck->bird = AddShape(seat, "Bird", Color::White, 0, {.size = {160, 150}});
    duck->mark = AddAnswerMark(seat, {.at = {0, 76}, .size = {72, 72}});
    auto tag = AddShape(seat, "Reason", Palette::White, Picture::ROUND, {.at = {0, -80}, .size = {0, 52}});
    duck->reason = tag->object->Add<Label>();
    duck->reason->SetStyle(TypeStyle::Strong.Sized(32).In(Palette::Wrong).OneLine());
    duck->unscaled = duck->mark->unscaled = unscaled;
    return duck;
}

Ref<Picture> AddKindIcon(Ref<Object> parent, int kind, Vec2 at) {
    auto disc = AddShape(parent, "KindIcon", Palette::BaseLight, Picture::ROUND, {.at = at, .size = {128, 128}});
    AddShape(disc->object, "Duck", Color::White, 0, {.at = {0, 2}, .size = {100, 100}})->image =
        Game_Pondivar_Duck::ImageOf(kind, "front");
    // ShowWatched finds this child by its name, so the two must match.
    AddShape(disc->object, "Stroke", Palette::Wrong, Picture::ROUND, {.size = {144, 14}, .active = false})
        ->object->rotation = 45;
    return disc;
}

void ShowWatched(Ref<Picture> icon, bool watched) {
    icon->color = watched ? Palette::BaseLight : Palette::Line;
    icon->object->SetScale(watched ? 1 : 0.75f);
    icon->object->Find("Stroke")->SetActive(!watched);
}
