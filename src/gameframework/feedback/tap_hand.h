#pragma once

#include "engine/core/object.h"

/// A hand that points from the left at something about 100 across. It is hidden, and takes no touches.
Ref<Object> AddTapHand(Ref<Object> target);
