/*
 * Works out where an object lies from its anchors, offset, size, pivot, turns and scale, and
 * carries points between its own space and the world. Nothing is cached: bounds and matrices are
 * computed through the parents at each call, so a change higher up shows in the next reading.
 * `LocalMatrix` moves, turns and scales, and `FromWorld` undoes these steps one parent at a time.
 * `SetParent` uses the same readings to hold an object in place while its parent changes.
 */
#include <cmath>
#include <glm/common.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/mat4x4.hpp>
#include <stdexcept>

#include "engine/core/lifecycle.h"
#include "engine/core/object.h"
#include "engine/math/maths.h"

namespace {

constexpr Vec3 X_AXIS{1, 0, 0};
constexpr Vec3 Y_AXIS{0, 1, 0};
constexpr Vec3 Z_AXIS{0, 0, 1};

glm::mat4 Turned(const glm::mat4& matrix, float degrees, Vec3 axis) {
    return degrees == 0 ? matrix : glm::rotate(matrix, Radians(degrees), axis);
}

glm::mat4 Oriented(const glm::mat4& matrix, const Object& object) {
    // `glm::rotate` multiplies on the right, so the outermost call here, `rotation`, is the first
    // to act on a point.
    return Turned(Turned(Turned(matrix, object.yaw, Y_AXIS), object.pitch, X_AXIS), object.rotation, Z_AXIS);
}

Vec3 Divided(Vec3 a, Vec3 b) { return {Ratio(a.x, b.x), Ratio(a.y, b.y), Ratio(a.z, b.z)}; }

Vec3 WorldScale(Ref<Object> object) { return object ? object->scale * WorldScale(object->Parent()) : Vec3(1); }

float WorldRotation(Ref<Object> object) { return object ? object->rotation + WorldRotation(object->Parent()) : 0; }

}  // namespace

void Object::Place(const Placement& placement) {
    at = placement.at;
    size = placement.size;
    anchors = placement.anchors;
    // Without a pivot of its own it gets the middle of its anchors: 0 and 1 give 0.5.
    pivot = placement.pivot.value_or((anchors.min + anchors.max) / 2.0f);
    SetScale(placement.scale);
    rotation = placement.rotation;
}

Rect Object::ParentBounds() const { return parent ? parent->Bounds() : Rect{}; }

// Where the anchors meet, the parent's size would be multiplied by 0, so the walk up is spared.
Rect Object::Bounds() const { return BoundsIn(anchors.min == anchors.max ? Rect{} : ParentBounds()); }

Rect Object::BoundsIn(const Rect& parentBounds) const {
    // In a parent 400 wide, anchors at 0.25 and 0.75 with a size of 20 give 400 * 0.5 + 20 = 220.
    // A pivot of 0.5 then puts the edges at -110 and 110.
    Vec2 measured = parentBounds.Size() * (anchors.max - anchors.min) + size;
    return {-measured * pivot, measured * (1.0f - pivot)};
}

void Object::SetOffsets(Vec2 min, Vec2 max) {
    size = max - min;
    // Solves `OffsetMin` for `at`: min 10, max 50 and pivot 0.25 give size 40 and at 20.
    at = min + size * pivot;
}

Vec2 Object::AnchorPoint(const Rect& parentBounds) const {
    return parentBounds.At(anchors.min + (anchors.max - anchors.min) * pivot);
}

Vec3 Object::LocalPosition() const { return {AnchorPoint(ParentBounds()) + at, z}; }

void Object::SetLocalPosition(Vec3 position) {
    at = Vec2(position) - AnchorPoint(ParentBounds());
    z = position.z;
}

void Object::SetWorldPosition(Vec3 position) { SetLocalPosition(parent ? parent->FromWorld(position) : position); }

glm::mat4 Object::LocalMatrix(const Rect& parentBounds) const {
    glm::mat4 moved(1);
    moved[3] = {AnchorPoint(parentBounds) + at, z, 1};
    return glm::scale(Oriented(moved, *this), scale);
}

glm::mat4 Object::WorldMatrix() const {
    return parent ? parent->WorldMatrix() * LocalMatrix(parent->Bounds()) : LocalMatrix({});
}

Vec3 Object::ToWorld(Vec3 point) const { return Vec3(WorldMatrix() * glm::vec4(point, 1)); }

Vec3 Object::FromWorld(Vec3 point) const {
    Vec3 offset = (parent ? parent->FromWorld(point) : point) - LocalPosition();
    // A vector on the left multiplies by the transpose, which for a pure rotation is the inverse.
    Vec3 turnedBack(glm::vec4(offset, 0) * Oriented(glm::mat4(1), *this));
    return Divided(turnedBack, scale);
}

Rect Object::WorldBounds() const {
    glm::mat4 matrix = WorldMatrix();
    Rect bounds = Bounds();
    Vec2 centre(matrix * glm::vec4(bounds.Centre(), 0, 1));
    Vec2 half = glm::abs(bounds.Size()) / 2.0f;
    // Adding the absolute axes gives the farthest corner in each direction. A square of half width
    // 1 turned by 45 degrees reaches 0.71 + 0.71 = 1.41.
    Vec2 reach = glm::abs(Vec2(matrix[0])) * half.x + glm::abs(Vec2(matrix[1])) * half.y;
    return {centre - reach, centre + reach};
}

void Object::SetParent(Ref<Object> newParent, Keep keep) {
    if (newParent->IsWithin(this)) throw std::logic_error(Path() + " can't be put below itself");
    // These are read before the move, as afterwards the same calls would answer for the new
    // parent.
    bool wasShown = IsShown();
    Vec3 position = WorldPosition();
    Vec2 measured = MeasuredSize();
    Ref<Object> oldParent = parent;

    LeaveParent();
    Join(newParent);
    if (keep == Keep::WorldPlace) {
        // Going from a parent with world scale 2 to one with 4 halves the object's own scale.
        scale *= Divided(WorldScale(oldParent), WorldScale(newParent));
        rotation += WorldRotation(oldParent) - WorldRotation(newParent);
        SetMeasuredSize(measured);
        SetWorldPosition(position);
    }
    // If it is shown before and after, no notice is due, but a showing under way could miss it in
    // its new place. Otherwise `Switch` finds out which notices are due, if any.
    if (wasShown && IsShown()) {
        Lifecycle::CatchUp(*this);
    } else {
        Lifecycle::Switch(*this);
    }
}
