/*
 * Gathers the enabled layouts of a tree, then settles x completely before y, since a height may
 * depend on a width.
 */
#include "engine/layout/layout.h"

#include <algorithm>
#include <ranges>

namespace {

/// Parents before their children.
void CollectLayouts(Ref<Object> object, std::vector<Ref<Layout>>& layouts) {
    for (int i = 0; i < object->ComponentCount(); ++i) {
        auto layout = object->ComponentAt(i).As<Layout>();
        if (layout && layout->IsEnabled()) layouts.push_back(layout);
    }
    for (int i = 0; i < object->ChildCount(); ++i) {
        if (Ref<Object> child = object->Child(i); child->IsActive()) CollectLayouts(child, layouts);
    }
}

}  // namespace

void Layout::Settle(Ref<Object> top) {
    std::vector<Ref<Layout>> layouts;
    CollectLayouts(top, layouts);
    for (int axis : {0, 1}) {
        // Children come first here, because a parent's content length may depend on their sizes;
        // arranging then runs from the top down, as a parent may resize its children.
        for (const auto& layout : layouts | std::views::reverse) layout->Fit(axis);
        for (const auto& layout : layouts) layout->Arrange(axis);
    }
}

float Layout::InnerLength(int axis) const { return object->MeasuredSize()[axis] - PaddingLength(axis); }

float Layout::PaddingLength(int axis) const {
    return axis == 0 ? padding.left + padding.right : padding.top + padding.bottom;
}

void Layout::Fit(int axis) {
    if (!Fits(axis)) return;
    // The minimum is applied last, so it wins over a smaller maximum.
    float length = std::max(minSize[axis], std::min(ContentLength(axis) + PaddingLength(axis), maxSize[axis]));
    // With `size` at zero, `MeasuredSize` gives the length that comes from elsewhere, and `size`
    // adds the rest: for a length of 300 with 200 measured, it becomes 100.
    object->size[axis] = 0;
    object->size[axis] = length - object->MeasuredSize()[axis];
}
