#pragma once

#include <cmath>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"

/// Runs a tiled image through its picture without end. Speeds, sizes and offsets are shares of the image.
class ScrollTexture : public Component {
public:
    Ref<Picture> material;
    float uScrollSpeed = 0.5f;
    float vScrollSpeed = 0.5f;
    float uTileSize = 0.25f;
    float vTileSize = 0.25f;
    float uTileOffset = 0;
    float vTileOffset = 0;
    bool scrollMainTex = true;

    void EveryFrame() override {
        if (!scrollMainTex) return;
        material->textureOffset = {std::fmod(Clock::Now() * uScrollSpeed, uTileSize) + uTileOffset,
                                   std::fmod(Clock::Now() * vScrollSpeed, vTileSize) + vTileOffset};
    }
};
