#pragma once

#include "engine/core/component.h"
#include "engine/physics/contact.h"

/// Lets `Physics` move its object, with the `BodyShape`s on it and below it, through the world of the `WorldView`
/// above. The objects between it and that world may shift it, but neither turn nor scale it. Code may set the object's
/// place and all fields at any time.
class Body : public Component {
public:
    enum class Kind {
        Dynamic,
        /// It keeps its velocity, whatever acts on it.
        Kinematic,
        /// It stands still and meets nothing.
        Off,
    };

    Kind kind = Kind::Dynamic;
    /// It is spread evenly over the solid shapes.
    float mass = 1;
    /// The downward acceleration.
    float gravity = 9.81f;
    /// The share of the velocity that is lost in a second, roughly.
    float linearDamping = 0;
    float angularDamping = 0;
    Vec2 velocity;
    /// Degrees a second, anticlockwise.
    float angularVelocity = 0;
    /// Of all its shapes.
    ContactEvents contacts;

    /// Acts through the whole of the next step.
    void AddForce(Vec2 added) { force += added; }
    void AddImpulse(Vec2 impulse) { velocity += impulse / mass; }
    void Halt();
    /// The object's rotation, from 0 to 360.
    float Tilt() const;

    void WhenShown() override;
    void WhenHidden() override;

private:
    friend class Physics;

    Vec2 force;
};
