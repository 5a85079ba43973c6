#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class OpacityGroup;
class Picture;

/// One slice for each day of a programme, coloured by its average brain score, and a bead at the present day.
class TrainingProgressBar : public Component {
public:
    /// The template of a slice, anchored at the lower left.
    Ref<Object> Slices;
    /// Up to 25, 50, 75 and 100.
    std::vector<Color> rangeColors;
    Ref<Object> indicator;
    /// The bubble that invites a tap.
    Ref<OpacityGroup> dialogue;
    std::vector<Ref<Picture>> sliceArray;

    /// Makes so many slices, all hidden.
    void InitProgressSlider(int maxVal);
    void SetBar(int index, int avgBrainScore);
    /// At the start of that slice.
    void SetIndicatorPos(int index);
    /// Fades the bubble in, and after 3 s out again.
    Routine AnimateDialogue(float time);

    void WhenShown() override;

private:
    float SliceWidth() const;
};
