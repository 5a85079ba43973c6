#pragma once

#include "headband/displays/graphs/eeg_graph.h"

/// The spectrum of one channel, a bar for each hertz. It is always live, and keeps no values of its own.
class DrawEEGGraph_Freq : public EEGGraph {
public:
    static constexpr int BUFFER_SIZE = 100;

    /// Set in the scene: from 0 to 3.
    int channel = 0;

private:
    bool TakeValues() override { return true; }
    void ForgetValues() override {}
    void Draw(LineMesh& line) const override;
};
