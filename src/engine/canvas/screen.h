#pragma once

#include "engine/core/event.h"
#include "engine/math/vec.h"

/// The surface that the app is shown on, in pixels from its lower left corner. It starts at 1920 × 1080.
class Screen {
public:
    static int Width() { return width; }
    static int Height() { return height; }
    static Vec2 Size() { return {width, height}; }
    static float Aspect() { return Size().x / Size().y; }
    static bool IsLandscape() { return width >= height; }

    /// Called by the window or the driver. A new size fits the canvases at once and then raises `resized`.
    static void Resize(int newWidth, int newHeight);
    static inline Event<> resized;

private:
    static inline int width = 1920;
    static inline int height = 1080;
};
