#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/kit/palette.h"

class Picture;
class ScrollView;

struct LineOptions {
    float spacing = Measure::GAP;
    /// Where the children stand when there is room to spare.
    Anchors alignment = Anchors::Centre;
    /// The children become as high as the row, or as wide as the column.
    bool stretch = false;
    Margins padding;
};

/// Places its children one after another. A length of 0 follows them, unless anchors or a column stretch it.
Ref<Object> AddRow(Ref<Object> parent, std::string name, const Placement& placement = {},
                   const LineOptions& options = {});
Ref<Object> AddColumn(Ref<Object> parent, std::string name, const Placement& placement = {},
                      const LineOptions& options = {});

/// Lets a child of a row or a column take the room that the others leave.
void Grow(Ref<Object> child);
/// Keeps a child out of its parent's row or column.
void LeaveOut(Ref<Object> child);

/// A hairline. Unless sized it runs across its parent; with only a height it stands upright.
Ref<Picture> AddDivider(Ref<Object> parent, std::string name, Placement placement = {}, Color color = Palette::Mist);

/// The thin bar at the right of a view that holds more than it shows.
Ref<Picture> AddScrollThumb(Ref<ScrollView> view);

struct ScrollList {
    Ref<ScrollView> view;
    /// A column that stretches its children and grows with them.
    Ref<Object> content;
};

/// A window onto a column that scrolls, with a thin bar at its right while there is more than it shows.
ScrollList AddScrollList(Ref<Object> parent, std::string name, const Placement& placement = Filling(),
                         float spacing = 0);

/// Whether a placement leaves its length along that axis (0 is x) to the content.
inline bool FollowsContent(const Placement& placement, int axis) {
    return placement.size[axis] == 0 && placement.anchors.min[axis] == placement.anchors.max[axis];
}
/// The placement with `usual` for the lengths that it leaves open.
inline Placement WithUsualSize(Placement placement, Vec2 usual) {
    for (int axis : {0, 1}) {
        if (FollowsContent(placement, axis)) placement.size[axis] = usual[axis];
    }
    return placement;
}
