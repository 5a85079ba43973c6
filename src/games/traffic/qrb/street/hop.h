#pragma once

#include "engine/core/object.h"

/// At a touch the thing jumps for joy, which passes the time until the next bus. It must have no other animator.
void AddHop(Ref<Object> thing, float height);
