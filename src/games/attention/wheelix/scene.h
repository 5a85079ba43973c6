/*
 * Offers the single call that assembles the ride below a scene object.
 */
#pragma once

#include "engine/core/object.h"

void BuildWheelixScene(Ref<Object> scene);
