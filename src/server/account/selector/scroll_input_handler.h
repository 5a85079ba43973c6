#pragma once

#include "engine/controls/input_field.h"
#include "server/account/selector/selector.h"

/// Searches a selector's list for what is typed into the field on its object.
class ScrollInputHandler : public Component {
public:
    Ref<Selector> mySelector;

    void SearchCountry() { Get<InputField>()->Select(); }

    void WhenCreated() override { Get<InputField>()->changed += {mySelector, &Selector::UpdateSearch}; }
    void WhenHidden() override { Get<InputField>()->text.clear(); }
};
