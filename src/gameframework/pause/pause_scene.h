#pragma once

#include "engine/core/object.h"

class Button;
class HelpPanel;

/// The panel over a paused game. Its restart and quit buttons load their scenes.
struct PausePanelParts {
    Ref<Object> object;
    Ref<Button> resumeButton;
    Ref<Button> restartButton;
    Ref<Button> helpButton;
    Ref<Button> quitButton;
};

/// A game's help screen. Its buttons close it.
struct HelpPanelParts {
    Ref<HelpPanel> panel;
    /// The screen above the deck, for the tutorial.
    Ref<Object> page;
    // The two forms of the exit control, before play and over a paused game. A tutorial shows the first until it has
    // been seen to its end.
    Ref<Button> skipButton;
    Ref<Button> doneButton;
    Ref<Button> resumeButton;
    Ref<Button> resumeDoneButton;
};

// Both are hidden at first.
PausePanelParts AddPausePanel(Ref<Object> parent, const std::string& sceneName);
HelpPanelParts AddHelpPanel(Ref<Object> parent, int gameID, const std::string& ownName);
