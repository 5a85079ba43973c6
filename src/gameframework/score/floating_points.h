#pragma once

#include "engine/core/object.h"

class ScoreAnimation;

/// The text "Points", which a game puts over a move and pops up. Add it after what it is to float above.
Ref<ScoreAnimation> AddFloatingPoints(Ref<Object> parent);
