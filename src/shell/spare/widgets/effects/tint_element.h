/*
 * Gives one colour to each listed picture; an empty list is fine, an empty entry is not.
 */
#pragma once

#include <vector>

#include "engine/canvas/picture.h"

/// Colours several pictures as one.
class TintElement : public Component {
public:
    std::vector<Ref<Picture>> images;

    void Tint(Color color) {
        for (const auto& image : images) image->color = color;
    }
};
