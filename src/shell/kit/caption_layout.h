#pragma once

#include "engine/layout/layout.h"

/// Centres a button's icon, caption and arrow on its face. Where the button is too narrow, the caption first takes
/// some of the padding and then gives way itself.
class CaptionLayout : public Layout {
protected:
    float ContentLength(int axis) const override;
    void Arrange(int axis) override;

private:
    /// The room that the icon and the arrow take, with their gaps.
    float IconRoom() const;
    float CaptionWidth() const;
};
