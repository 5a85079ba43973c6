#pragma once

#include "engine/controls/button.h"

/// A button that each tap switches on or off.
class Toggle : public Button {
public:
    /// Writing it raises no event.
    bool isOn = false;
    /// Shown while it is on; may be none.
    Ref<Object> mark;
    Event<bool> changed;

    /// Raises `changed` if it is a change.
    void SetOn(bool on);

    void Click() override;
    void WhenShown() override;
    void AfterFrame() override;

private:
    void ShowState();
};
