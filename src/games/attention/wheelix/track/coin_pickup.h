#pragma once

#include "engine/animation/tween.h"
#include "engine/physics/body_shape.h"

/// A coin on the track. Once it is touched it counts, and flies off.
class CoinPickup : public Component {
public:
    Ref<BodyShape> reach;
    Event<> collected;

    void Collect() {
        reach->object->Hide();
        collected();
        Tween::Move(object, object->at + Vec2(3, 6), 0.4f, {.ease = Ease::Out});
        Tween::Fade(object, 0, 0.4f);
    }
};
