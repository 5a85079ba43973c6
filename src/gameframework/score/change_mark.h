#pragma once

#include "engine/core/component.h"

class Label;
class Picture;

/// A pill that tells how a value compares with the best before it: filled for better, outlined for worse. Its arrow
/// only tells the direction.
class ChangeMark : public Component {
public:
    Ref<Picture> arrow;
    Ref<Label> text;

    /// Hides the mark where there is nothing to compare, or no difference.
    void Compare(float value, float best, bool lowerIsBetter);
    void Tell(const std::string& amount, bool rose, bool better);
};

Ref<ChangeMark> AddChangeMark(Ref<Object> row);
