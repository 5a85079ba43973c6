#pragma once

#include "engine/core/component.h"

class Game_Crosvel;
class Game_Crosvel_TrafficTrigger;
class Picture;

/// A light, red at first, which a press switches.
class Game_Crosvel_Traffic : public Component {
public:
    Ref<Game_Crosvel> controller;
    Ref<Game_Crosvel_TrafficTrigger> g_trigger;
    /// Turned the way its cars drive.
    Ref<Picture> i_image;

    void SwitchToGreen();
};

/// A template.
Ref<Object> AddCrosvelLight(Ref<Object> parent, Ref<Game_Crosvel> game);
