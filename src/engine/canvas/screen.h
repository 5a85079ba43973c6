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

    /// From now on the screen is never narrower than 4:3: of a taller window it takes a band across the middle.
    static void KeepLandscape();
    /// The height of the window's unused part below that band.
    static int LowerBar() { return (windowHeight - height) / 2; }
    /// The pixel at these shares of the window, counted from its lower left corner.
    static Vec2 FromWindow(Vec2 share) { return share * Vec2(width, windowHeight) - Vec2(0, LowerBar()); }

private:
    static inline int width = 1920;
    static inline int height = 1080;
    static inline int windowHeight = height;
    static inline bool landscapeOnly = false;
};
