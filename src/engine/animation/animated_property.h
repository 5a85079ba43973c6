#pragma once

#include <glm/vec4.hpp>

#include "engine/core/object.h"
#include "engine/math/color.h"

/// Something of an object that tracks and tweens can change, as up to four numbers.
struct AnimatedProperty {
    using Value = glm::vec4;

    static Value Pack(float number) { return Value(number); }
    static Value Pack(Vec2 pair) { return {pair.x, pair.y, 0, 0}; }
    static Value Pack(Color color) { return {color.r, color.g, color.b, color.a}; }
    /// Unclamped, so that an ease can overshoot; a share of 1 gives exactly `to`.
    static Value Blend(Value from, Value to, float share) { return share == 1 ? to : from + (to - from) * share; }

    Value (*get)(Ref<Object> object);
    void (*set)(Ref<Object> object, Value value);

    static const AnimatedProperty Position, Size, Scale, Rotation;
    /// That of the object's opacity group, or else of its picture or label. An object with none gets a group.
    static const AnimatedProperty Alpha;
    /// The colour of the object's picture or label.
    static const AnimatedProperty Tint;
};
