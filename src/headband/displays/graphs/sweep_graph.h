#pragma once

#include <span>

#include "headband/displays/graphs/eeg_graph.h"

/// The last four seconds of one channel. The trace moves left in every frame, and the newest second arrives at its
/// right as one block. What lies beyond full scale is clipped and has the second colour.
class SweepGraph : public EEGGraph {
public:
    static constexpr int WINDOW_SIZE = 1000;
    /// Samples of a channel in one block.
    static constexpr int BUFFER_SIZE = 250;

    /// Set in the scene: from 0 to 3.
    int channel = 0;

    void ResetWindowStart() { windowStart = 0; }
    /// Adds one sample, as a share of full scale.
    void UpdateEEGSignal(float value);

protected:
    /// `gapLength` samples ahead of the sweep are wiped in each frame. `sine` is the height of the made-up signal.
    SweepGraph(float fullScaleSample, int gapLength, float sine)
        : fullScale(fullScaleSample), gap(gapLength), simulatedHeight(sine) {}

    /// Takes its channel's part of a block of all four.
    void TakeBlock(std::span<const float> block, bool isLive);

private:
    void ForgetValues() override { eegWindow.fill(0); }
    void Draw(LineMesh& line) const override;
    void AfterDrawing() override;
    /// How many samples the trace has moved since the last block.
    int Moved() const { return static_cast<int>(frameCount * BUFFER_SIZE / FRAME_RATE); }

    float fullScale;
    int gap;
    float simulatedHeight;
    /// A ring of shares of full scale, and where in it the next block goes.
    std::array<float, WINDOW_SIZE> eegWindow{};
    int windowStart = 0;
};
