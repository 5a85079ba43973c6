#pragma once

#include "engine/core/component.h"

/// Keeps the button on its object from answering until no tap has come for a good second. It is for a question that may
/// appear under an impatient finger, and whose answer can't be undone.
class UnhurriedAnswer : public Component {
public:
    void WhenShown() override { StartRoutine(AwaitCalm()); }

private:
    Routine AwaitCalm();
};
