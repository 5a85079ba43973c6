#pragma once

#include "engine/core/component.h"

class LoadLevel;

/// A game's help screen, which holds its tutorial. Show it first, then set its mode: every showing begins with mode 0.
class HelpPanel : public Component {
public:
    /// Over a paused game: it offers to resume, and leaves time alone.
    static constexpr int FROM_PAUSE = 0;
    /// Before play: time stands still, and the way on leads to the intro.
    static constexpr int BEFORE_PLAY = 1;

    // Set in the scene
    Ref<Object> unpauseButton;
    Ref<Object> exitButton;
    /// Recommends a headband; a game without a brain score hides it.
    Ref<Object> headbandHint;
    Ref<Object> IntroPanel;
    /// The intro's way to the menu, which the back key must not take while help is shown.
    Ref<LoadLevel> QuitButton;

    void HelpMode(int mode);
    /// Hides the panel. Before play it also lets time run and shows the intro.
    void ExitHelp();

    void WhenShown() override;
    void WhenHidden() override;

private:
    bool beforePlay = false;
};
