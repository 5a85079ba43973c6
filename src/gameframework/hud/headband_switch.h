#pragma once

#include "engine/core/component.h"

class GameUIGroup;

/// Works the bead that changes between the level and the headband's graphs. It is there only while a headband is
/// connected, and can be pressed only while that is worn or the graphs are open. They close when the link is lost.
class HeadbandSwitch : public Component {
public:
    // Set in the scene
    Ref<GameUIGroup> hud;
    Ref<Object> bead;
    /// The game starts the headband's stream. Without one there is no bead, as every contact would look lost.
    bool hasStream = true;

    void WhenShown() override { EveryFrame(); }
    void EveryFrame() override;
};
