#pragma once

#include "engine/core/component.h"

class Game_Crosvel;
class Game_Crosvel_TrafficTrigger;
class Picture;

/// A light, red at first, which a press switches.
class Game_Crosvel_Traffic : public Component {
public:
    /// Of the housing, in canvas units.
    static constexpr Vec2 SIZE{96, 168};

    Ref<Game_Crosvel> controller;
    Ref<Game_Crosvel_TrafficTrigger> g_trigger;
    Ref<Picture> i_image;
    /// In the green lamp, turned the way its cars drive.
    Ref<Picture> arrow;
    /// A strip behind its stop line, lit like the lamp, which tells whose light it is.
    Ref<Picture> glow;
    /// Points a beginner to it whenever it should be pressed.
    Ref<Object> hand;

    bool IsRed() const;
    void SwitchToGreen();

    void WhenShown() override { ShowState(); }

private:
    void ShowState();
};

/// A template.
Ref<Object> AddCrosvelLight(Ref<Object> parent, Ref<Game_Crosvel> game);
