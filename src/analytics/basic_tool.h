#pragma once

#include <string>

#include "engine/math/color.h"

/// The colours and words that the charts share.
class BasicTool {
public:
    /// Of a component's three level bars: 0 is the highest level, 1 the average and 2 the lowest. Any other is white.
    static Color GetBarColor(int category, int index);
    static Color GetBarFontColor(int category, int index);
    /// Of a chart's newest point.
    static Color GetLastDotColor();

    /// The sentence under a component's chart: by the days since it was played if these are a week or more, else by
    /// the chart's average.
    static std::string GetCurrentDescriptionText(int cat, float avgScore, int days);
};
