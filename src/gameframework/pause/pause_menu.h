#pragma once

#include "engine/core/component.h"

/// Freezes and thaws a game through the time scale.
class PauseMenu : public Component {
public:
    /// A game is paused. Meanwhile no quit control joins the back-key chain.
    static inline bool b_Pause = false;

    /// The one created last. That there is none is logged.
    static Ref<PauseMenu> Instance();

    /// Each does nothing, and makes no sound, when time already stands or runs.
    void PauseGame();
    void UnpauseGame();

    void WhenCreated() override;
    void WhenDestroyed() override;

private:
    static inline Ref<PauseMenu> m_Instance;
};
