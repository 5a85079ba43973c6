#pragma once

#include "headband/displays/graphs/sweep_graph.h"

class Label;

/// The raw signal of one channel, live or played back, and the frequency that stands out in it.
class DrawEEGGraphEX : public SweepGraph {
public:
    static constexpr int FREQ_BUFFER_SIZE = 100;

    DrawEEGGraphEX() : SweepGraph(100, 9, 100) {}

    /// Optional. It tells of the live signal, also during a playback.
    Ref<Label> freqNo;

    void EveryFrame() override;

private:
    bool TakeValues() override;
    float SpectrumLine(int bin) const;
};
