#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/math/rect.h"

using cairo_t = struct _cairo;

/// Pixels that Cairo has drawn: premultiplied 0xAARRGGBB, the top row first.
struct Bitmap {
    static constexpr int LARGEST_SIDE = 4096;

    /// Draws `shown` of a drawing whose y runs up onto about `size` pixels. `draw` is given the drawing's units with y
    /// turned down.
    Bitmap(const Rect& shown, Vec2 size, const std::function<void(cairo_t*)>& draw);

    Rect area;
    int width;
    int height;
    std::vector<uint32_t> pixels;
};
