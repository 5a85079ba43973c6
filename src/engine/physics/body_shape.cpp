/*
 * Enters shapes in `Physics` while they are shown, reads their contacts from there, and builds
 * child objects that carry a shape.
 */
#include "engine/physics/body_shape.h"

#include "engine/physics/physics.h"

std::vector<Contact> BodyShape::Touching() const { return Physics::ContactsOf(this); }

void BodyShape::WhenShown() { Physics::Add(Ref<BodyShape>(this)); }

void BodyShape::WhenHidden() { Physics::Remove(Ref<BodyShape>(this)); }

Ref<BodyShape> AddSolid(Ref<Object> parent, std::string name, const Placement& placement, BodyShape::Form form) {
    auto shape = parent->AddChild(std::move(name), placement)->Add<BodyShape>();
    shape->form = form;
    return shape;
}

// Builds a solid first and then turns it into a trigger, so a change to `AddSolid` affects both.
Ref<BodyShape> AddTrigger(Ref<Object> parent, std::string name, const Placement& placement, BodyShape::Form form) {
    auto shape = AddSolid(parent, std::move(name), placement, form);
    shape->isTrigger = true;
    return shape;
}
