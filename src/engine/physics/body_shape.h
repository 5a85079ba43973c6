#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/physics/contact.h"

/// An outline that belongs to the nearest `Body` on its object or above it, and follows its object's place, turn and
/// scale. Without a body it is fixed where the first step after its showing finds it. Two shapes meet only if one of
/// them belongs to a dynamic body.
class BodyShape : public Component {
public:
    /// The object's rectangle, the largest circle in the middle of that, or a line through `points`.
    enum class Form { Box, Circle, Chain };

    Form form = Form::Box;
    /// At least two, from the object's pivot. The solid side is the lower one where they run to the right.
    std::vector<Vec2> points;
    /// It tells of contacts, with other triggers too, but stops nothing.
    bool isTrigger = false;
    /// There is none between two shapes if one of them has none.
    float friction = 0.4f;
    ContactEvents contacts;

    /// As of the last step.
    std::vector<Contact> Touching() const;

    void WhenShown() override;
    void WhenHidden() override;
};

/// Each makes a child with a shape.
Ref<BodyShape> AddSolid(Ref<Object> parent, std::string name, const Placement& placement,
                        BodyShape::Form form = BodyShape::Form::Box);
Ref<BodyShape> AddTrigger(Ref<Object> parent, std::string name, const Placement& placement,
                          BodyShape::Form form = BodyShape::Form::Box);
