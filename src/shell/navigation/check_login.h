#pragma once

#include "engine/core/component.h"
#include "engine/core/scenes.h"
#include "engine/storage/preferences.h"

/// Skips its scene for the main menu on a device that is set up to need no log-in.
class CheckLogin : public Component {
public:
    static bool IsSkipped() { return Preferences::GetInt("Login") > 0; }

    void WhenStarted() override {
        if (IsSkipped()) Scenes::Load("main");
    }
};
