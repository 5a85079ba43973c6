/*
 * Rounds text up to whole units; height depends on the object's width, which must be settled
 * first.
 */
#include "engine/layout/label_fit.h"

#include <cmath>

#include "engine/canvas/label.h"

float LabelFit::ContentLength(int axis) const {
    auto label = Get<Label>();
    if (!label) return 0;
    return std::ceil(axis == 0 ? label->PreferredSize().x : label->PreferredHeight(object->MeasuredSize().x));
}
