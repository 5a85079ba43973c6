#pragma once

#include "engine/core/component.h"
#include "server/account/selector/selector.h"

/// The veil onto which an open selector is lifted. A tap on it closes the selector.
class SelectorBlocker : public Component {
public:
    /// May be none.
    Ref<Selector> OpenSelector() const { return object->GetBelow<Selector>(); }

    void OnClick() {
        if (auto open = OpenSelector()) open->DeSelected();
    }
    void UpdateLayout() {
        if (auto open = OpenSelector()) open->UpdateLayout();
    }
};
