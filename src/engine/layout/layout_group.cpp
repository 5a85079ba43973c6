/*
 * Chooses the children that a layout may move and sets their place and size, measured from the top
 * left of the padded room.
 */
#include "engine/layout/layout_group.h"

#include "engine/layout/layout_item.h"

std::vector<Ref<Object>> LayoutGroup::Items() const {
    std::vector<Ref<Object>> items = object->Children();
    std::erase_if(items, [](const Ref<Object>& child) {
        if (!child->IsActive()) return true;
        auto item = child->Get<LayoutItem>();
        return item && item->leftOut;
    });
    return items;
}

float LayoutGroup::Lead(int axis, float spare) const {
    // Height counts upwards but `Put` counts down, so y is turned round: anchors at 0.75 leave a
    // quarter of the spare room above.
    float share = (alignment.min[axis] + alignment.max[axis]) / 2;
    return spare * (axis == 0 ? share : 1 - share);
}

void LayoutGroup::Put(Ref<Object> child, int axis, float offset, float length) const {
    child->anchors.min[axis] = child->anchors.max[axis] = Anchors::TopLeft.min[axis];
    child->size[axis] = length;
    if (axis == 0) {
        child->at.x = padding.left + offset + length * child->pivot.x;
    } else {
        child->at.y = -padding.top - offset - length * (1 - child->pivot.y);
    }
}
