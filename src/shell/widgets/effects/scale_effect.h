#pragma once

#include <utility>
#include <vector>

#include "engine/canvas/label.h"

/// Dims all labels of a snapping list but the one in the middle.
class scaleEffect {
public:
    std::vector<Ref<Label>> elementList;
    /// The alpha of a dimmed label, and of the highlighted one.
    float colorTarget = 0.4f;
    float colorStart = 1;
    /// Where the list has settled, and where it had before.
    int c_Index = 0;
    int pre_Index = -1;

    void Init() {
        tmp_Index = c_Index = 0;
        pre_Index = -1;
        for (int i = 0; i < std::ssize(elementList); ++i) Paint(i, i == c_Index ? colorStart : colorTarget);
    }

    /// With `b_final` the list has settled there.
    void UpdateUI(int new_Index, bool b_final) {
        Paint(std::exchange(tmp_Index, new_Index), colorTarget);
        Paint(new_Index, colorStart);
        if (b_final) pre_Index = std::exchange(c_Index, new_Index);
    }

private:
    void Paint(int index, float alpha) { elementList.at(index)->color = Color::Black.WithAlpha(alpha); }

    /// The highlighted one.
    int tmp_Index = 0;
};
