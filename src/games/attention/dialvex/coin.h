#pragma once

#include "engine/canvas/camera.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/core/component.h"

/// A coin of the shower. It tumbles down the screen, and is gone once it has left it.
class Coin : public Component {
public:
    // World units a second.
    static constexpr float f_MinSpeed = 8;
    static constexpr float f_MaxSpeed = 12;

    void WhenStarted() override {
        f_Speed = Chance::Between(f_MinSpeed, f_MaxSpeed);
        object->rotation = Chance::Between(0.0f, 360.0f);
    }

    void EveryFrame() override {
        object->SetWorldPosition(object->WorldPosition() - Vec3(0, f_Speed * Clock::FrameTime(), 0));
        object->rotation += DEGREES_A_SECOND * Clock::FrameTime();
        if (object->WorldBounds().max.y < Camera::Main()->View().min.y) object->Destroy();
    }

private:
    static constexpr float DEGREES_A_SECOND = 240;

    float f_Speed = 0;
};
