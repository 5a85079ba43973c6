#pragma once

#include "engine/core/object.h"

struct LayoutPlan;

/// The roads with their kerbs and markings, and the zebra stripes.
void AddStreets(Ref<Object> parent, const LayoutPlan& plan);
