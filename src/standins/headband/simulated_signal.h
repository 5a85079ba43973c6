#pragma once

#include <array>
#include <string>
#include <vector>

#include "standins/headband/simulated_wearer.h"

/// What the simulated headband measures in one second, and the messages that tell of it.
class SimulatedSignal {
public:
    explicit SimulatedSignal(SimulatedWearer& wearer);

    /// One message of each kind, to the EEG handler.
    void Send() const;

    /// The raw message.
    std::string SampleText() const;
    std::string BandPowerText() const;

private:
    void Sample(SimulatedWearer& wearer);
    std::vector<float> Spectrum() const;

    SimulatedWearer::State state;
    bool worn;
    int contacts;
    /// Of delta, theta, alpha, beta and gamma.
    std::array<float, 5> amplitudes;
    /// Channel after channel.
    std::vector<float> samples;
};
