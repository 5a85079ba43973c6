/*
 * Moves the object towards targetPosition by a share of the gap in each frame. Jitter draws that
 * point anew around centerPosition, until DoMove stops it and sets the far end instead. On arrival
 * AfterFrame turns moveTo round, enables the button and lets the drift go on there.
 */
#include "shell/spare/widgets/floating/float_to_target.h"

#include <cmath>

#include "engine/controls/button.h"
#include "engine/core/chance.h"
#include "engine/math/maths.h"
#include "shell/spare/menu/scene_object_extensions.h"

namespace {

Vec3 AnyPointInUnitSphere() {
    const float height = Chance::Between(-1.0f, 1.0f);
    const float angle = Chance::Between(0.0f, 2 * PI);
    const Vec2 around = std::sqrt(1 - height * height) * Vec2(std::cos(angle), std::sin(angle));
    // The cube root spreads the points evenly by volume: a draw of 0.125 gives radius 0.5, which
    // encloses an eighth of the sphere.
    return Vec3(around, height) * std::cbrt(Chance::Between(0.0f, 1.0f));
}

}  // namespace

void FloatToTarget::WhenStarted() {
    defaultPosition = object->WorldPosition();
    FloatAround(defaultPosition);
}

void FloatToTarget::FloatAround(Vec3 centre) {
    centerPosition = centre;
    StartRoutine(Jitter());
}

Routine FloatToTarget::Jitter() {
    while (true) {
        targetPosition = centerPosition + AnyPointInUnitSphere() * jitterAmount;
        co_await Seconds(Chance::Between(0.5f, 1.5f));
    }
}

void FloatToTarget::DoMove() {
    // A running Jitter would overwrite the target of the move.
    StopRoutines<&FloatToTarget::Jitter>();
    targetPosition = moveTo ? target->WorldPosition() : defaultPosition;
    object->SetWorldPosition({Vec2(object->WorldPosition()), moveTo ? -10 : 0});
    SceneObjectExtensions::SortChildren(object->Parent());
    doMove = true;
    Get<Button>()->interactable = false;
}

void FloatToTarget::AfterFrame() {
    object->SetWorldPosition(Lerp(object->WorldPosition(), targetPosition, doMove ? speed : jitterSpeed));
    // The gap closes ever more slowly, so less than 1 counts as there: at speed 0.1 a gap of 100
    // takes 44 frames.
    if (!doMove || glm::distance(object->WorldPosition(), targetPosition) >= 1) return;
    doMove = false;
    moveTo = !moveTo;
    Get<Button>()->interactable = true;
    FloatAround(targetPosition);
}
