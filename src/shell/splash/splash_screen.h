#pragma once

#include "engine/core/component.h"

class SoundSource;

/// Shows the app's mark for three seconds; in the second half its button leads on at once.
class SplashScreen : public Component {
public:
    Ref<SoundSource> jingle;

    void LeadOn();

    void WhenStarted() override;

private:
    Routine DelayedFade();
};
