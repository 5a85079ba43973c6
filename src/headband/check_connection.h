#pragma once

#include "engine/core/component.h"

/// Warns once, and pauses the game, when a headband that was connected as the scene began is so no longer.
class CheckConnection : public Component {
public:
    /// Set in the scene.
    Ref<Object> popUpObj;

    /// The headband was connected when this component started.
    bool b_origcheck = false;
    /// The warning is armed.
    bool b_check = false;
    bool b_active = false;

    /// Both switch the check on and arm the warning again.
    void StartConnectionCheck() { EnableCheck(); }
    void EnableCheck();
    void DisableCheck() { b_active = false; }

    void WhenStarted() override;
    void EveryFrame() override;
};
