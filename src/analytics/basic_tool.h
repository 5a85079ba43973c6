#pragma once

#include "engine/math/color.h"

/// The colours of a component's three level bars: 0 is the highest level, 1 the average and 2 the lowest.
class BasicTool {
public:
    /// Both give white for any other index.
    static Color GetBarColor(int category, int index);
    static Color GetBarFontColor(int category, int index);
};
