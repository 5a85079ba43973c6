#pragma once

#include <vector>

#include "analytics/chart/basic_line_connector.h"
#include "engine/core/component.h"

class Label;

/// Tells what the progress chart's lines stand for: the levels over a line, the sessions under it.
class ChartScale : public Component {
public:
    struct Line {
        /// Its share of the chart's height.
        float share = 1;
        /// Each lies in a row with the sign of its dots.
        Ref<Label> levels, sessions;
    };

    // Set in the scene
    std::vector<Line> lines;

    /// `maxValue` is what the full height stands for to the moving dots.
    void Show(GraphDisplayMode mode, int maxValue);
};
