/*
 * Swaps a button's caption and icon for three pulsing dots once a wait has lasted for PATIENCE.
 * EveryFrame asks `isWaiting`, counts the time and colours the dots; ShowDots does the swap in
 * both directions. Being hidden ends the count and brings the words back.
 */
#include "shell/kit/waiting_dots.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "shell/kit/button_look.h"
#include "shell/kit/icons.h"

namespace {

constexpr float SIZE = 16;
constexpr float DISTANCE = 36;
constexpr float ROUND_SECONDS = 1.2f;
constexpr float LEAST_ALPHA = 0.3f;

/// From 0 to 1 and back, each dot a third of a round after the one before it.
float LightOf(size_t dot, float seconds) {
    // The second dot (1) is dark at 0.4 seconds, where 0.4 / 1.2 - 1 / 3 = 0, and brightest half a
    // round later, at 1.0.
    const float turn = seconds / ROUND_SECONDS - static_cast<float>(dot) / 3;
    return (1 - std::cos(2 * std::numbers::pi_v<float> * turn)) / 2;
}

}  // namespace

void WaitingDots::EveryFrame() {
    // One frame without waiting sets the count to 0, so the next wait has to outlast PATIENCE
    // anew.
    waited = isWaiting() ? waited + Clock::RealFrameTime() : 0;
    ShowDots(waited >= PATIENCE);
    if (!areShown) return;
    // Read every frame, so the dots follow a caption that changes colour.
    const Color ink = Get<ButtonLook>()->caption->color;
    for (size_t i = 0; i < dots.size(); ++i) {
        dots[i]->color = ink.WithAlpha(ink.a * (LEAST_ALPHA + (1 - LEAST_ALPHA) * LightOf(i, waited)));
    }
}

void WaitingDots::WhenHidden() {
    waited = 0;
    ShowDots(false);
}

void WaitingDots::ShowDots(bool shown) {
    // Called every frame, so it goes on only when the state changes.
    if (std::exchange(areShown, shown) == shown) return;
    for (const Ref<Picture>& dot : dots) dot->object->SetActive(shown);
    // Switched off, they keep their room.
    const auto look = Get<ButtonLook>();
    for (const Ref<Component>& part : {Ref<Component>(look->icon), Ref<Component>(look->caption)}) {
        if (part) part->SetEnabled(!shown);
    }
}

Ref<WaitingDots> AddWaitingDots(Ref<Button> button, std::function<bool()> isWaiting) {
    auto waiting = button->object->Add<WaitingDots>();
    // Called every frame without a check, so it must not be empty, and what it captures must live
    // as long as the button.
    waiting->isWaiting = std::move(isWaiting);
    for (int i = 0; i < std::ssize(waiting->dots); ++i) {
        // They stand at -36, 0 and 36. The empty colour is never seen, as EveryFrame sets one in
        // the same call that shows them.
        waiting->dots[i] =
            AddShape(button->Get<ButtonLook>()->face->object, "WaitingDot", {}, Picture::ROUND,
                     {.at = {static_cast<float>(i - 1) * DISTANCE, 0}, .size = Vec2(SIZE), .active = false});
    }
    return waiting;
}
