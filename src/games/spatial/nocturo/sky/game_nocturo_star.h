#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// A star in the sky, which twinkles.
class Game_Nocturo_Star : public Component {
public:
    Ref<Picture> picture;
    /// The ring in which it appears when it has been missed.
    Ref<Object> SelectionRadius;
    float multiplier = 1;
    float seed = 0;

    static std::string ImageOf(int shape);
    static Color ColorOf(int color);

    void EveryFrame() override;
};
