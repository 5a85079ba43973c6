#pragma once

#include "engine/core/component.h"

/// Warns, and pauses the game, each time the headband's link is lost while the check is on.
class CheckConnection : public Component {
public:
    /// Set in the scene.
    Ref<Object> popUpObj;

    /// The headband is connected, so that its link can be lost.
    bool b_check = false;
    bool b_active = false;

    void StartConnectionCheck() { b_active = true; }
    void DisableCheck() { b_active = false; }

    void EveryFrame() override;
};
