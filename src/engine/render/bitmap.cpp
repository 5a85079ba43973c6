/*
 * Lets a callback draw with Cairo straight into the bitmap's own memory.
 */
#include "engine/render/bitmap.h"

#include <cairo.h>

#include <algorithm>

#include "engine/math/maths.h"

namespace {

// An empty size still gives one pixel, so the scale never becomes 0.
int Side(float wanted) { return std::clamp(Truncate(wanted + 0.501f), 1, Bitmap::LARGEST_SIDE); }

}  // namespace

// The width and height must stay declared before the pixels, whose number is worked out from them.
Bitmap::Bitmap(const Rect& shown, Vec2 size, const std::function<void(cairo_t*)>& draw)
    : area(shown), width(Side(size.x)), height(Side(size.y)), pixels(static_cast<size_t>(width * height)) {
    cairo_surface_t* surface = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(pixels.data()),
                                                                   CAIRO_FORMAT_ARGB32, width, height, width * 4);
    cairo_t* cairo = cairo_create(surface);
    Vec2 scale = Vec2(width, height) / area.Size();
    cairo_scale(cairo, scale.x, scale.y);
    // For an area with y from 2 to 10, the top comes in at -10 and moves to 0, the first row.
    cairo_translate(cairo, -area.min.x, area.max.y);
    draw(cairo);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
}
