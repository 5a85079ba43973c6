#pragma once

#include "engine/core/component.h"
#include "engine/platform/platform.h"

/// Shows the pattern test on its own, and ends the app two seconds later.
class IQTest_GameController : public Component {
public:
    Ref<Object> IQPanel;

    void WhenStarted() override { StartRoutine(BeginGame()); }

private:
    Routine BeginGame() {
        IQPanel->Show();
        co_await Seconds(2);
        Platform::Quit();
    }
};
