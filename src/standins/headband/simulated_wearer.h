#pragma once

#include <optional>
#include <random>

/// The person under the simulated headband, whose mind wanders in slow waves. They concentrate while the space key is
/// held, and let go while Shift is.
class SimulatedWearer {
public:
    /// One second of the wearer.
    struct State {
        /// From 0 to 100; the others from 0 to 1.
        float attention = 0;
        float relaxation = 0;
        float stress = 0;
        float workload = 0;
    };

    /// Each holds a value still.
    std::optional<float> attention;
    std::optional<float> relaxation;
    std::optional<float> workload;
    /// How many of the four sensors touch the skin.
    int contacts = 4;
    /// Otherwise the headband lies on a table.
    bool worn = true;

    State NextSecond();
    /// From −1 to 1. The wearer has a generator of their own, so that a game draws the same with and without them.
    float Noise();

private:
    float Wave(float period) const;

    std::minstd_rand generator;
    int seconds = 0;
};
