#pragma once

#include <vector>

#include "engine/core/component.h"

class FloatingPoints;

/// Floating points for a busy scene: several can be seen at once, and they are small enough to hide little.
class SmallPoints : public Component {
public:
    struct Pill {
        Ref<FloatingPoints> points;
        Vec3 place;
    };
    std::vector<Pill> pool;

    /// Takes the one that still shows there and would be covered, or else the one that was shown longest ago.
    Ref<FloatingPoints> Show(int points, Vec3 worldPlace);

private:
    size_t next = 0;
};

/// It covers its parent, and takes no touches.
Ref<SmallPoints> AddSmallPoints(Ref<Object> parent, float scale = 0.55f);
