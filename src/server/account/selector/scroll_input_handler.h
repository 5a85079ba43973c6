#pragma once

#include <algorithm>

#include "engine/controls/input_field.h"
#include "engine/input/input.h"
#include "server/account/selector/selector.h"

/// Searches a selector's list for what is typed into the field on its object.
class ScrollInputHandler : public Component {
public:
    Ref<Selector> mySelector;

    void SearchCountry() { Get<InputField>()->Select(); }

    void WhenCreated() override {
        Get<InputField>()->changed += {mySelector, &Selector::UpdateSearch};
        Get<InputField>()->deselected += {this, &ScrollInputHandler::CloseOnBackKey};
    }
    void WhenHidden() override { Get<InputField>()->text.clear(); }

private:
    /// The field has had the keyboard since the list opened, and takes that key for itself.
    void CloseOnBackKey() {
        if (std::ranges::count(Input::Keystrokes(), Key::Escape, &Keystroke::key) > 0) mySelector->DeSelected();
    }
};
