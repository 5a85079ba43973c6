#pragma once

#include <string>
#include <vector>

#include "gameframework/score/score_animation.h"

/// The points for a move, on a pill that pops up over it: a gain in the colour Right, a loss in Wrong.
class FloatingPoints : public ScoreAnimation {
public:
    /// With up to two more lines below the number. It stays inside its parent.
    void Show(int points, Vec3 worldPlace, const std::vector<std::string>& lines = {});
};

/// The object "Points". Add it after what it is to float above.
Ref<FloatingPoints> AddFloatingPoints(Ref<Object> parent);
