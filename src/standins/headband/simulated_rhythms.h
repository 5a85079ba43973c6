#pragma once

#include <array>
#include <random>
#include <vector>

#include "standins/headband/simulated_wearer.h"

/// The brain waves of the simulated wearer. They run on from one second to the next and never repeat.
class SimulatedRhythms {
public:
    static constexpr int CHANNELS = 4;
    /// Of delta, theta, alpha, beta and gamma.
    using Bands = std::array<float, 5>;

    /// What the sensors pick up in one second. The lists hold channel after channel.
    struct Second {
        std::vector<float> samples;
        /// The alpha rhythm alone, within ±3.
        std::vector<float> wave;
        /// A line for each hertz from 1 to 100.
        std::vector<float> spectrum;
        Bands powers{};
    };

    /// The first `contacts` sensors touch the skin.
    Second NextSecond(SimulatedWearer& wearer, const SimulatedWearer::State& state, int contacts);

private:
    /// A stretch of time in which something rises and falls once.
    struct Swell {
        double start = 0;
        float length = 0;

        bool IsOver(double time) const { return time >= start + static_cast<double>(length); }
        /// From 0 to 1, and 0 outside it.
        float HeightAt(double time) const;
    };

    float Between(float low, float high);
    /// Moves the rhythms on by one sample.
    void Advance();
    std::vector<float> Spectrum(float relaxation, int contacts);

    std::minstd_rand generator{7};
    double now = 0;
    Bands amplitudes{};
    Bands phases{};
    Swell alpha;
    Swell blink{.start = 5, .length = 0.3f};
};
