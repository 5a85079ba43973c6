#pragma once

#include "headband/displays/graphs/sweep_graph.h"
#include "headband/eeg_handler.h"

/// The filtered wave of one channel. It is always live.
class DrawEEGGraphEX_Wave : public SweepGraph {
public:
    DrawEEGGraphEX_Wave() : SweepGraph(3, 30, 300) {}

private:
    bool TakeValues() override {
        TakeBlock(eegHandler->wavebuffer, true);
        return true;
    }
};
