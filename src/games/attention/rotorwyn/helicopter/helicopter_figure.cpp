/*
 * Builds the helicopter's picture from shapes and keeps its rotors turning. One angle, counted on
 * in each frame while b_move is set, drives both rotors. A crash clears that flag and hands the
 * picture over to tweens.
 */
#include "games/attention/rotorwyn/helicopter/helicopter_figure.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/animation/tween.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

void HelicopterFigure::SetKind(int number) { hull->image = fmt::format("./art/helicopter_{}.svg", number); }

// There is one window, so a later passenger replaces the one shown before.
void HelicopterFigure::TakeAboard(int look) {
    guest->image = fmt::format("./art/aboard_{}.svg", look);
    guest->object->Show();
}

// The rotor can be tweened because EveryFrame sets only its width; the tail rotor's rotation is
// overwritten there in each frame.
void HelicopterFigure::Break() {
    b_move = false;
    Tween::Rotate(object, -14, 0.3f, {.ease = Ease::Out});
    Tween::Rotate(rotor, 18, 0.3f, {.ease = Ease::Out});
    smoke->Show();
    Tween::Scale(smoke, 1, 0.5f, {.ease = Ease::Out});
    Tween::Move(smoke, {0, 90}, 3, {.ease = Ease::Out});
    Tween::Fade(smoke, 0.4f, 3, {.ease = Ease::In});
}

void HelicopterFigure::EveryFrame() {
    constexpr float DEGREES_A_SECOND = 1000;
    if (b_move) spin = Repeat(spin + DEGREES_A_SECOND * (unscaled ? Clock::RealFrameTime() : Clock::FrameTime()), 360);
    // The main rotor is seen from the side, so its turning shows as a changing width: 140 at 0
    // degrees, 94 at 60 and 48 at 90. At rest it has its full width.
    rotor->size.x = b_move ? Lerp(48.0f, 140.0f, std::abs(std::cos(Radians(spin)))) : 140;
    tailRotor->rotation = 55 - spin;
}

// Sizes are in the figure's own units, which the placement scales. EveryFrame uses both rotors
// unchecked, so they must be set here.
Ref<HelicopterFigure> AddHelicopterFigure(Ref<Object> parent, const Placement& placement) {
    auto figure = parent->AddChild("Figure", placement)->Add<HelicopterFigure>();
    const Ref<Object> object = figure->object;
    figure->hull = AddShape(object, "Hull", Color::White, 0, {.at = {-26, 13.5f}, .size = {180, 112}});
    figure->SetKind(1);
    figure->guest = AddShape(object, "Guest", Color::White, 0, {.at = {-18, 17.5f}, .size = {24, 28}, .active = false});
    figure->rotor =
        AddShape(object, "Rotor", Palette::Deep, Picture::ROUND, {.at = {-6, 63}, .size = {140, 7}})->object;
    figure->tailRotor =
        AddShape(object, "TailRotor", Palette::Deep, Picture::ROUND, {.at = {-99, 20}, .size = {38, 5}})->object;
    AddShape(figure->tailRotor, "Hub", Palette::White, Picture::ROUND, {.size = {10, 10}});
    // Starts small and hidden; Break shows it and lets it grow from this scale to 1.
    auto smoke = AddShape(object, "Smoke", Color::White, 0, {.size = {240, 180}, .scale = 0.2f, .active = false});
    smoke->image = "./art/smoke.svg";
    figure->smoke = smoke->object;
    return figure;
}
