#pragma once

#include <string_view>
#include <vector>

#include "engine/core/component.h"

/// A smooth curve through points, called like its object.
class NamedPath : public Component {
public:
    /// In the object's own space. Each stretch between two of them takes an equal share of the whole.
    std::vector<Vec2> points;

    /// None if no path is called so.
    static Ref<NamedPath> Find(std::string_view name);

    /// From the first point at 0 to the last at 1; the fraction is clamped.
    Vec2 PointAt(float fraction) const;
};
