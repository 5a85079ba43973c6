#pragma once

#include "engine/core/object.h"

/// Carries it to the right over that way, again and again. It begins at that share of the way.
void DriftAcross(Ref<Object> thing, float way, float seconds, float start);
