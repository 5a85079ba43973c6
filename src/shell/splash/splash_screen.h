#pragma once

#include "engine/core/component.h"

class SoundSource;

/// Shows the app's mark for three seconds; in the second half its button leads on at once.
class SplashScreen : public Component {
public:
    Ref<SoundSource> jingle;
    /// Whoever comes to the log-in now has just heard the jingle.
    static inline bool hasGreeted = false;

    void LeadOn();

    void WhenStarted() override;

private:
    Routine DelayedFade();
};
