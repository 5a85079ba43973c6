#pragma once

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/angle_of.h"

/// A car of a single crossing point: it drives to a target, and turns towards it as it goes.
class Game_VRKN_Car : public Component {
public:
    /// It has the same parent as the car.
    Ref<Object> vect;
    float speed = 0;

    void EveryFrame() override {
        const float step = speed * Clock::FrameTime();
        object->at = MoveTowards(object->at, vect->at, step);
        const Vec2 way = vect->at - object->at;
        const float turn = Repeat(AngleOf(way) - object->rotation + 180, 360) - 180;
        object->rotation += turn * Clamp01(step);
    }
};
