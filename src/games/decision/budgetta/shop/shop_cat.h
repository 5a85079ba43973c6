#pragma once

#include "engine/core/placement.h"
#include "engine/core/ref.h"

class Object;

/// A cat that dozes, with its tail hanging down at the right.
void AddShopCat(Ref<Object> parent, const Placement& placement);
