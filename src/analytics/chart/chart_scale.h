#pragma once

#include <vector>

#include "analytics/chart/basic_line_connector.h"
#include "engine/core/component.h"

class Label;

/// Tells what the progress chart's lines stand for. Where levels and sessions are measured differently, each line has a
/// number for both, with the sign of their dots.
class ChartScale : public Component {
public:
    struct Mark {
        Ref<Object> row;
        /// In the row, before the number.
        Ref<Object> sign;
        Ref<Label> number;
    };
    struct Line {
        /// Its share of the chart's height.
        float share = 1;
        Mark levels, sessions;
    };

    // Set in the scene
    std::vector<Line> lines;

    /// `maxValue` is what the full height stands for to the moving dots.
    void Show(GraphDisplayMode mode, int maxValue);
};
