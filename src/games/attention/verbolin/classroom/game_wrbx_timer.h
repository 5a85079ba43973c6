#pragma once

#include "engine/core/component.h"

/// The bar that shrinks while an answer is awaited. Its object is the bar's track.
class Game_WRBX_Timer : public Component {
public:
    Ref<Object> image;

    void SetTimer(float percent) { image->scale.x = percent; }
};
