/*
 * Sends a solved round's prize flying to its slot in a centred row, as a copy of one template that
 * is set aside when the row is built.
 */
#include "games/decision/herdling/field/rosettes.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "shell/kit/kit.h"

namespace {

constexpr float FENCE = 1380;
constexpr float WIDEST_PITCH = 96;
constexpr float FLIGHT_SECONDS = 0.9f;

}  // namespace

void Rosettes::Award(int round, int rounds, Vec3 from, bool faultless) {
    const Ref<Object> prize = Copy(prizeTemplate);
    prize->Get<Picture>()->image = faultless ? "./art/rosette_gold.svg" : "./art/rosette_blue.svg";
    prize->SetWorldPosition(from);
    prize->SetScale(2.4f);
    // Slots are 96 apart up to 14 rounds; 15 rounds give 1380 / 15 = 92, so the row still fits.
    const float pitch = std::min(WIDEST_PITCH, FENCE / rounds);
    // Counted from the middle: with 5 rounds, round 0 lands at -192 and round 4 at 192.
    Tween::Move(prize, {pitch * (round - (rounds - 1) / 2.0f), 0}, FLIGHT_SECONDS);
    Tween::Scale(prize, 1, FLIGHT_SECONDS, {.ease = Ease::In});
}

Ref<Rosettes> AddRosettes(Ref<Object> parent, Vec2 at) {
    auto rosettes = parent->AddChild("Rosettes", {.at = at})->Add<Rosettes>();
    rosettes->prizeTemplate = AddShape(rosettes->object, "Rosette", Color::White, 0, {.size = {54, 72}})->object;
    rosettes->prizeTemplate->SetAside();
    return rosettes;
}
