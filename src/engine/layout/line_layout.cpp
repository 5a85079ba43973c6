/*
 * Measures children in a line and places them. Along the line, the spare room is what
 * `ContentLength` leaves of the inner length; growing children share it by weight, and without
 * any, `Lead` puts it around the line. Across the line, each child is placed for itself.
 */
#include "engine/layout/line_layout.h"

#include <algorithm>

#include "engine/layout/layout_item.h"
#include "engine/math/maths.h"

namespace {

float GrowthOf(Ref<Object> child) {
    auto item = child->Get<LayoutItem>();
    return item ? item->grow : 0;
}

/// The length that a child asks for. Where the line has `given` it its length, only its own content counts.
float OwnLength(Ref<Object> child, int axis, bool given) {
    if (given) {
        auto layout = child->Get<Layout>();
        // `Put` sets the size of such a child, so without an enabled layout that fits this axis it
        // has no length of its own.
        if (!layout || !layout->IsEnabled() || !layout->Fits(axis)) return 0;
    }
    return child->MeasuredSize()[axis];
}

}  // namespace

float LineLayout::ContentLength(int axis) const {
    float length = 0;
    float gap = 0;
    for (const auto& child : Items()) {
        if (axis == along) {
            length += gap + OwnLength(child, axis, GrowthOf(child) > 0);
            // Only the first child goes without a gap: lengths of 10, 10 and 10 with a spacing of
            // 5 make 40.
            gap = spacing;
        } else {
            length = std::max(length, OwnLength(child, axis, stretch));
        }
    }
    return length;
}

void LineLayout::Arrange(int axis) {
    if (axis == along) {
        ArrangeAlong();
    } else {
        ArrangeAcross(axis);
    }
}

void LineLayout::ArrangeAlong() {
    std::vector<Ref<Object>> items = Items();
    float spare = InnerLength(along) - ContentLength(along);
    float allGrowth = 0;
    for (const auto& child : items) allGrowth += GrowthOf(child);

    float offset = allGrowth > 0 ? 0 : Lead(along, spare);
    for (const auto& child : items) {
        float growth = GrowthOf(child);
        // With 60 to spare, weights of 1 and 3 add 15 and 45. Where the room is too small, `spare`
        // is negative and growing children shrink, but not below 0.
        float length = std::max(OwnLength(child, along, growth > 0) + spare * Ratio(growth, allGrowth), 0.0f);
        Put(child, along, offset, length);
        offset += length + spacing;
    }
}

void LineLayout::ArrangeAcross(int axis) {
    float room = InnerLength(axis);
    for (const auto& child : Items()) {
        float length = stretch ? room : child->MeasuredSize()[axis];
        Put(child, axis, Lead(axis, room - length), length);
    }
}
