#pragma once

#include "engine/core/object.h"
#include "engine/math/color.h"

class ScorePanel;

/// The hidden score panel, over a wash of `ground`. The caller sets its `topUI` and `blocker`.
Ref<ScorePanel> AddScorePanel(Ref<Object> parent, Color ground);
