#pragma once

#include "engine/core/component.h"

/// A tick that a button sets and clears.
class Checkbox : public Component {
public:
    Ref<Object> checkmark;
    bool startState = false;
    bool checkState = false;

    void ToggleCheck() { SetCheck(!checkState); }
    bool GetCheckState() const { return checkState; }

    /// A form calls it to reset the box.
    void WhenStarted() override { SetCheck(startState); }

private:
    void SetCheck(bool ticked) {
        checkState = ticked;
        checkmark->SetActive(ticked);
    }
};
