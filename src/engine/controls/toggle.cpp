/*
 * Flips a state and shows it through `mark`, before `changed` and the base's click run.
 */
#include "engine/controls/toggle.h"

void Toggle::SetOn(bool on) {
    if (on == isOn) return;
    isOn = on;
    ShowState();
    changed(on);
}

void Toggle::Click() {
    SetOn(!isOn);
    Button::Click();
}

void Toggle::WhenShown() { ShowState(); }

void Toggle::AfterFrame() { ShowState(); }

void Toggle::ShowState() {
    if (mark) mark->SetActive(isOn);
}
