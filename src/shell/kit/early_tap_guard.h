#pragma once

#include "engine/core/component.h"

/// Swallows the touches on its object for a moment after each showing. It is for what comes by itself, maybe under a
/// finger that is tapping what stood there before.
class EarlyTapGuard : public Component {
public:
    void WhenShown() override { StartRoutine(Swallow()); }

private:
    Routine Swallow();
};

/// Adds one, and the opacity group that it needs if there is none.
void GuardFromEarlyTaps(Ref<Object> object);
