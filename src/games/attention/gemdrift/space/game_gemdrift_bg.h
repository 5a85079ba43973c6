#pragma once

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

/// Lets the stars of its object's picture drift past the ship.
class Game_Gemdrift_BG : public Component {
public:
    /// Picture heights a second.
    float speed = 0.05f;

    void SetTexture(std::string tex) { Get<Picture>()->image = std::move(tex); }

    void EveryFrame() override {
        float& vScroll = Get<Picture>()->textureOffset.y;
        vScroll = Repeat(vScroll + speed * Clock::FrameTime(), 1);
    }
};
