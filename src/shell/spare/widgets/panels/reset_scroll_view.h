#pragma once

#include "engine/core/component.h"

/// Puts the content of a scroll view, on which it sits, back at its origin.
class ResetScrollView : public Component {
public:
    /// Without it, this happens only when the content is created.
    bool ResetOnEnable = false;

    void ResetPanel() {
        if (ResetOnEnable) object->at = {};
    }

    void WhenCreated() override { object->at = {}; }
    void WhenShown() override { ResetPanel(); }
};
