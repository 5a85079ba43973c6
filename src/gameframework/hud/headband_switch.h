#pragma once

#include "engine/core/component.h"

class GameUIGroup;

/// Works the HUD's headband controls. Its bead is there only while a headband is connected, and can be pressed only
/// while that is worn or the graphs are open. The graphs open once when it is first found on a head, unless the game
/// has a meter of its own; from then on the bead changes between them and the level.
class HeadbandSwitch : public Component {
public:
    // Set in the scene
    Ref<GameUIGroup> hud;
    Ref<Object> bead;
    bool opensGraphs = true;
    /// The game starts the headband's stream. Without one there is no bead, as every contact would look lost.
    bool hasStream = true;

    void WhenShown() override { EveryFrame(); }
    void EveryFrame() override;

private:
    void ShowGraphs(bool shown);

    bool hasOpenedGraphs = false;
};
