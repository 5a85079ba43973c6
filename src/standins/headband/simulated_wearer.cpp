/*
 * Makes up a state for each second from slow waves, noise and the held keys. Workload follows
 * attention, relaxation falls with workload, and stress comes from both, so a value held still
 * also shapes those after it.
 */
#include "standins/headband/simulated_wearer.h"

#include <cmath>

#include "engine/input/input.h"
#include "engine/math/maths.h"

SimulatedWearer::State SimulatedWearer::NextSecond() {
    ++seconds;
    const float drifting = 63 + 14 * Wave(23) + 8 * Wave(61);
    const float aimedAt = Input::KeyHeld(Key::Shift) ? 30 : Input::KeyHeld(Key::Space) ? 90 : drifting;
    const float ownAttention = aimedAt + 4 * Noise();
    // The noise is drawn even when the value is held, so holding it doesn't shift later draws.
    State state{.attention = attention.value_or(ownAttention)};
    state.workload = workload.value_or(Clamp01(state.attention / 140 + 0.15f * Wave(37) + 0.04f * Noise()));
    state.relaxation = relaxation.value_or(Clamp01(0.85f - 0.7f * state.workload + 0.12f * Wave(17) + 0.04f * Noise()));
    state.stress = Clamp01((state.workload + 1 - state.relaxation) / 3);
    return state;
}

float SimulatedWearer::Noise() { return static_cast<float>(generator() % 2001) / 1000 - 1; }

float SimulatedWearer::Wave(float period) const { return std::sin(2 * PI * static_cast<float>(seconds) / period); }
