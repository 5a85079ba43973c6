#pragma once

#include "engine/core/component.h"

class loadingBarInstances;

/// Has the `CheckFirstTime` on its object look for a new user, once the menu stands and takes touches.
class FirstRunGreeting : public Component {
public:
    Ref<loadingBarInstances> loadingBars;

    void WhenStarted() override { StartRoutine(Greet()); }

private:
    Routine Greet();
};
