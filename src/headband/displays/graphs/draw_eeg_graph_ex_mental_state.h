#pragma once

#include "headband/displays/graphs/smoothed_graph.h"

class Label;

/// One of the four mental states, with markers at its recent highest, mean and lowest value.
class DrawEEGGraphEX_MentalState : public SmoothedGraph {
public:
    // Set in the scene
    /// Its place in the handler's buffer.
    int mentalStateType = 0;
    Ref<Object> highestRange;
    Ref<Object> averageRange;
    Ref<Object> lowestRange;
    /// Optional: the newest value, out of 100.
    Ref<Label> valueText;
    /// The markers cover two values more than this, but none from before the first measured one, nor from before the
    /// window last began anew.
    int rangeInterval = 10;

private:
    std::optional<float> RecordedValue() override;
    float LiveValue() const override;
    float AverageAt(int slot) const override;
    void WhenValuesChanged(int newestSlot) override;
    void CheckRange(int newestSlot);
};
