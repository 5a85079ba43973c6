#pragma once

#include "engine/core/component.h"

/// Fits the graph on its object between two corners in every frame. It moves the graph and spreads its points, so
/// that the line keeps its thickness.
class EEG_Graph_Anchored : public Component {
public:
    // Set in the scene
    /// Siblings of the object.
    Ref<Object> bottomleft;
    Ref<Object> topright;
    /// What lies at the left and at the right corner, in intervals from the graph's origin.
    float first = 0;
    float last = 1;
    /// Where the graph's zero lies, as a share of the way from the lower corner to the upper.
    float baseline = 0;

    void UpdateScale();

    void WhenShown() override { UpdateScale(); }
    void EveryFrame() override { UpdateScale(); }
};
