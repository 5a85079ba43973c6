#pragma once

#include "engine/animation/animator.h"

/// Sets the triggers "TriggerOn" and "TriggerOff" of its object's animator by turns.
class ButtonTrigger : public Component {
public:
    bool triggerOn = false;

    void ButtonPressed() {
        triggerOn = !triggerOn;
        Get<Animator>()->SetTrigger(triggerOn ? "TriggerOn" : "TriggerOff");
    }
};
