#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/math/rect.h"

struct LayoutPlan;

/// The paved ground, which all towns share.
void AddTownGround(Ref<Object> parent);
/// The roads with their pavements and markings, and the zebra stripes.
void AddStreets(Ref<Object> parent, const LayoutPlan& plan);
/// Roofs and trees between the roads, but not in the places that are to be kept clear.
void AddHouses(Ref<Object> parent, const LayoutPlan& plan, const std::vector<Rect>& keepClear);
