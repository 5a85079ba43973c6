#pragma once

#include <vector>

#include "engine/layout/layout.h"

/// A layout that places its object's children. It anchors them at the top left and leaves their pivots as they are.
class LayoutGroup : public Layout {
public:
    /// Where the children stand when there is room to spare: `Anchors::TopLeft`, `Anchors::Right`, ...
    Anchors alignment = Anchors::Centre;

protected:
    /// The active children that are not left out.
    std::vector<Ref<Object>> Items() const;
    /// How much of the spare room lies to the left of the children, or above them.
    float Lead(int axis, float spare) const;
    /// Gives a child its length, `offset` from the left or the top of the room inside the padding.
    void Put(Ref<Object> child, int axis, float offset, float length) const;
};
