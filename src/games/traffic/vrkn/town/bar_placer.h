#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/rect.h"

struct LayoutPlan;

/// Gives each waiting bar below its object the spot where it covers least: of the other bars, of those who wait, and of
/// the roads and lights.
class BarPlacer : public Component {
public:
    /// Roads, lights and what lies beyond the view, in its object's units.
    std::vector<Rect> fixtures;

    void AfterFrame() override;
};

/// `traffic` and `lights` are layers of the same town.
void AddBarPlacer(Ref<Object> traffic, const LayoutPlan& plan, Ref<Object> lights);
