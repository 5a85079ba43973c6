#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

/// Five scores on a line, the first at the right, and a label at the height of the best. They rise from its object's
/// pivot at each update and each showing. The object has a line strip.
class LineGraph : public Component {
public:
    static constexpr int POINTS = 5;
    using Scores = std::array<float, POINTS>;

    // Set in the scene
    /// The template of a point's marker.
    Ref<Object> lineVertex;
    Ref<Object> lineLabel;
    float graphMaxHeight = 500;
    float graphSpacing = 100;
    /// The score that reaches the full height.
    float scoreMax = 100;

    /// A score of 0 has no marker.
    void UpdateGraph(const Scores& score, float maxScore);

    void WhenShown() override { Rise(); }

private:
    void Rise();
    Routine DrawGraph(float duration);

    std::vector<Ref<Object>> lineVertices;
    Scores lineYPos{};
    float lineMax = 0;
};
