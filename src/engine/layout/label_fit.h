#pragma once

#include "engine/layout/layout.h"

/// Makes the label on its object as high as its wrapped text. With `fitWidth` it is also as wide as its text, which
/// then wraps only at `maxSize`.
class LabelFit : public Layout {
public:
    LabelFit() { fitHeight = true; }

protected:
    float ContentLength(int axis) const override;
};
