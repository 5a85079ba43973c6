#pragma once

#include "engine/core/component.h"

class Mascot;

/// Lets a mascot greet the user by itself when its scene starts.
class MascotIntro : public Component {
public:
    Ref<Mascot> mascot;

    void WhenStarted() override { StartRoutine(Greet()); }

private:
    Routine Greet();
};
