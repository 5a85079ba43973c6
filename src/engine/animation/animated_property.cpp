/*
 * Pairs a getter with a setter for each property, so that tracks and tweens can handle them all as
 * four numbers. A property of one number is packed into all four and read back from the first.
 */
#include "engine/animation/animated_property.h"

#include "engine/canvas/graphic.h"
#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"

namespace {

// Returns a reference, so the getter and the setter reach the same alpha. Even reading adds a
// group if there is neither a group nor a graphic.
float& AlphaOf(Ref<Object> object) {
    if (Ref<OpacityGroup> group = object->Get<OpacityGroup>()) return group->alpha;
    if (Ref<Graphic> graphic = object->Get<Graphic>()) return graphic->color.a;
    return object->Add<OpacityGroup>()->alpha;
}

}  // namespace

const AnimatedProperty AnimatedProperty::Position{
    [](Ref<Object> object) { return Pack(object->at); },
    [](Ref<Object> object, Value value) { object->at = Vec2(value); },
};

const AnimatedProperty AnimatedProperty::Size{
    [](Ref<Object> object) { return Pack(object->size); },
    [](Ref<Object> object, Value value) { object->size = Vec2(value); },
};

// A single packed number scales both axes alike; z stays as it was.
const AnimatedProperty AnimatedProperty::Scale{
    [](Ref<Object> object) { return Pack(Vec2(object->scale)); },
    [](Ref<Object> object, Value value) { object->scale = Vec3(value.x, value.y, object->scale.z); },
};

const AnimatedProperty AnimatedProperty::Rotation{
    [](Ref<Object> object) { return Pack(object->rotation); },
    [](Ref<Object> object, Value value) { object->rotation = value.x; },
};

// Clamped here because an overshooting ease can pass 1.
const AnimatedProperty AnimatedProperty::Alpha{
    [](Ref<Object> object) { return Pack(AlphaOf(object)); },
    [](Ref<Object> object, Value value) { AlphaOf(object) = Clamp01(value.x); },
};

const AnimatedProperty AnimatedProperty::Tint{
    [](Ref<Object> object) { return Pack(object->Get<Graphic>()->color); },
    [](Ref<Object> object, Value value) { object->Get<Graphic>()->color = {value.r, value.g, value.b, value.a}; },
};
