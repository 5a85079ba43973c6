#pragma once

#include "engine/core/component.h"

/// A button that drifts between chance places near its own, and that a press takes to a target and back. It moves in
/// the world, by a share of the remaining way in each frame.
class FloatToTarget : public Component {
public:
    Ref<Object> target;
    /// That share while it moves, and while it drifts.
    float speed = 0.1f;
    float jitterSpeed = 0.1f;
    /// How far it drifts.
    float jitterAmount = 1;

    /// Whether the next move goes to the target.
    void MoveTo(bool state) { moveTo = state; }
    void DoMove();
    Routine Jitter();

    void WhenStarted() override;
    void AfterFrame() override;

private:
    void FloatAround(Vec3 centre);

    Vec3 defaultPosition;
    Vec3 targetPosition;
    Vec3 centerPosition;
    bool moveTo = true;
    bool doMove = false;
};
