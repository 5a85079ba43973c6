#pragma once

#include "engine/core/object.h"

/// A hand that points from the left at a light of about 100 across. It is hidden, and takes no touches.
Ref<Object> AddTapHand(Ref<Object> light);
