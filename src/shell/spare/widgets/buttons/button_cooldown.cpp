/*
 * Disables a button when it is pressed and enables it again after a wait or on hiding, whichever
 * comes first. Presses during the wait do not start another.
 */
#include "shell/spare/widgets/buttons/button_cooldown.h"

#include <utility>

#include "engine/controls/button.h"

void ButtonCooldown::WhenStarted() {
    // A button set from outside is not subscribed to here, so its press must be bound to
    // `AddCooldown` elsewhere.
    if (targetButton) return;
    targetButton = Get<Button>();
    targetButton->clicked += {this, &ButtonCooldown::AddCooldown};
}

void ButtonCooldown::AddCooldown() {
    if (!isOnCooldown) StartRoutine(CoolDown());
}

Routine ButtonCooldown::CoolDown() {
    isOnCooldown = true;
    targetButton->interactable = false;
    co_await Seconds(cooldownTime);
    EndCooldown();
}

void ButtonCooldown::EndCooldown() {
    // The exchange lets only a running cooldown enable the button, so hiding at rest does not
    // revive one that other code has disabled.
    if (std::exchange(isOnCooldown, false) && targetButton) targetButton->interactable = true;
}
