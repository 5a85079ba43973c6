#pragma once

#include "engine/core/component.h"

class Button;

/// Puts a play's timeline in the place of its score, while the headband is connected.
class BrainGaugePanelScript : public Component {
public:
    // Set in the scene
    /// Shown for the games that have a timeline. Without the headband it looks unusable, but a tap still says why.
    Ref<Button> openButton;
    /// The timeline's page and deck.
    Ref<Object> brainGaugePanel;
    Ref<Object> backButton;
    /// The score's deck and page.
    Ref<Object> bottomPanel;
    Ref<Object> currentScorePanel;

    void setBrainGaugePanelActive();
    void ShowTimeline(bool shown);

    void WhenShown() override;
    void EveryFrame() override;
};
