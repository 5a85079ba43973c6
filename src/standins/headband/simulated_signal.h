#pragma once

#include <string>

#include "standins/headband/simulated_rhythms.h"
#include "standins/headband/simulated_wearer.h"

/// What the simulated headband measures in one second, and the messages that tell of it.
class SimulatedSignal {
public:
    SimulatedSignal(SimulatedWearer& wearer, SimulatedRhythms& rhythms);

    /// One message of each kind, to the EEG handler.
    void Send() const;

    /// The raw message.
    std::string SampleText() const;
    std::string BandPowerText() const;

private:
    SimulatedWearer::State state;
    bool worn;
    int contacts;
    SimulatedRhythms::Second second;
};
