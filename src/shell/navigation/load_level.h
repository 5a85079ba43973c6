#pragma once

#include <string>

#include "engine/core/component.h"

class Animator;

/// Changes to another scene, a moment after it is asked to, so that the press of its button can be seen.
/// While one that leads to "main" is shown, the back key starts it too.
class LoadLevel : public Component {
public:
    /// The scene to load; none if empty.
    std::string level;
    /// In unscaled seconds.
    float delay = 0.5f;
    /// Optional: shown meanwhile, so that no further touch reaches the old scene.
    Ref<Object> blocker;
    /// Optional: gets the trigger "Click".
    Ref<Animator> shockwave;
    /// A loader loads once.
    bool started = false;

    void StartLevel();
    /// Joins and leaves the back-key chain.
    void Sub();
    void UnSub();

    void WhenShown() override;
    void WhenHidden() override;
    void WhenDestroyed() override { load.Stop(); }

private:
    void ChooseTabToReturnTo();
    Routine DelayLoad();

    Run load;
};
