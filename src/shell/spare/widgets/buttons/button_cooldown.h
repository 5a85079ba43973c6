#pragma once

#include "engine/core/component.h"

class Button;

/// Keeps a button from taking presses for a moment after each.
class ButtonCooldown : public Component {
public:
    /// Unless set, the object's own, which then needs no binding to `AddCooldown`.
    Ref<Button> targetButton;
    float cooldownTime = 0.75f;

    void AddCooldown();

    void WhenStarted() override;
    void WhenHidden() override { EndCooldown(); }

private:
    Routine CoolDown();
    void EndCooldown();

    bool isOnCooldown = false;
};
