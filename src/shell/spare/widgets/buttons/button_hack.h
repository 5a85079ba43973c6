#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/log.h"
#include "shell/navigation/esc_button_handler.h"

/// While it is shown, the back key swaps one group of objects for another.
class ButtonHack : public Component {
public:
    /// Those that go, and those that come.
    std::vector<Ref<Object>> InactiveList;
    std::vector<Ref<Object>> ActiveList;

    void CancelFunction() {
        for (const auto& going : InactiveList) going->Hide();
        for (const auto& coming : ActiveList) coming->Show();
    }

    void WhenCreated() override { Log::Info("{}", object->name); }
    void WhenShown() override { EscButtonHandler::EscFunction += {this, &ButtonHack::CancelFunction}; }
    void WhenHidden() override { EscButtonHandler::EscFunction -= {this, &ButtonHack::CancelFunction}; }
};
