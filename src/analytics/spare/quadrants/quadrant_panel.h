#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

/// Places a dot for a pair of scores on a disc around the middle, and lights the quadrant that it lies in.
class QuadrantPanel : public Component {
public:
    /// Each from 0 to 100.
    struct Scores {
        float action = 0;
        float brain = 0;
    };

    // Set in the scene
    Ref<Object> dot;
    /// By quadrant, the objects whose colour states are switched.
    std::vector<Ref<Object>> rookieSet, potentialSet, holisticSet, roboticSet;
    float radius = 300;
    /// In an order of its own: attention, memory, spatial skill, multitasking, decision making.
    std::array<Scores, 5> scores;

    /// Shows that entry of `scores`, if there is one.
    void UpdateGraph(int category);
    void SetDotPosition(float actionScore, float brainScore);
};
