#pragma once

#include "headband/displays/graphs/smoothed_graph.h"

/// The power of one of the five bands. Its average is that of up to three values before the newest.
class DrawEEGGraphEX_ABDT : public SmoothedGraph {
public:
    DrawEEGGraphEX_ABDT() {
        amplitude = 110;
        steps = 4;
    }

    /// Set in the scene: from 0, delta, to 4, gamma.
    int freqType = 0;

private:
    std::optional<float> RecordedValue() override;
    float LiveValue() const override;
    float AverageAt(int slot) const override;
};
