#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/math/rect.h"

struct LayoutPlan;

/// The lawns between the roads, with rows of houses and a landmark where one has room. Nothing is built on the places
/// that are to be kept clear.
void AddBlocks(Ref<Object> parent, const LayoutPlan& plan, std::vector<Rect> keepClear);
