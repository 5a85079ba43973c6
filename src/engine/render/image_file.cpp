/*
 * Turns SVG and PNG files into functions that draw on cairo, from which Rasterise makes bitmaps.
 * Named resolves a name and builds its image once; the constructor hands the file to one of the
 * two readers, and a reader that succeeds sets both the size and the drawing function. An empty
 * drawing function is the sign of failure, on which the constructor falls back to a placeholder.
 */
#include "engine/render/image_file.h"

#include <librsvg/rsvg.h>

#include <memory>
#include <unordered_map>

#include "engine/core/log.h"
#include "engine/storage/resources.h"

namespace {

constexpr int PLACEHOLDER_SIDE = 64;

void DrawPlaceholder(cairo_t* cairo) {
    cairo_set_source_rgb(cairo, 1, 0.8, 1);
    cairo_paint(cairo);
    cairo_set_source_rgb(cairo, 0.8, 0, 0.8);
    cairo_set_line_width(cairo, 4);
    cairo_rectangle(cairo, 0, 0, PLACEHOLDER_SIDE, PLACEHOLDER_SIDE);
    // Closing the rectangle has put the current point back at 0, 0, so this line is the first
    // diagonal.
    cairo_line_to(cairo, PLACEHOLDER_SIDE, PLACEHOLDER_SIDE);
    cairo_move_to(cairo, PLACEHOLDER_SIDE, 0);
    cairo_line_to(cairo, 0, PLACEHOLDER_SIDE);
    cairo_stroke(cairo);
}

Vec2 OwnSize(RsvgHandle* svg) {
    double width = 0;
    double height = 0;
    if (rsvg_handle_get_intrinsic_size_in_pixels(svg, &width, &height)) return {width, height};
    gboolean hasViewBox = false;
    RsvgRectangle viewBox{};
    rsvg_handle_get_intrinsic_dimensions(svg, nullptr, nullptr, nullptr, nullptr, &hasViewBox, &viewBox);
    return hasViewBox ? Vec2(viewBox.width, viewBox.height) : Vec2();
}

}  // namespace

// Broken files are kept as well, so they are not read again. The references stay valid, as the map
// does not move its elements when it grows.
const ImageFile& ImageFile::Named(std::string_view resource) {
    static std::unordered_map<std::string, ImageFile> files;
    std::string fullName = Resources::Resolve(resource);
    auto found = files.find(fullName);
    return (found != files.end() ? found : files.emplace(fullName, ImageFile(fullName)).first)->second;
}

ImageFile::ImageFile(std::string fullName) : name(std::move(fullName)) {
    if (auto path = Resources::Locate(name)) name.ends_with(".png") ? ReadPng(*path) : ReadSvg(*path);
    if (draw) return;
    // ReadSvg may have left a size of zero behind, so the size is replaced too.
    size = Vec2(PLACEHOLDER_SIDE);
    draw = DrawPlaceholder;
}

void ImageFile::ReadSvg(const std::string& path) {
    g_autoptr(GError) error = nullptr;
    RsvgHandle* opened = rsvg_handle_new_from_file(path.c_str(), &error);
    if (!opened) return Log::Error("The picture {} is broken: {}", name, error->message);
    // A std::function needs a target that can be copied, hence the shared handle, which lives as
    // long as the last copy.
    std::shared_ptr<RsvgHandle> svg(opened, g_object_unref);
    size = OwnSize(opened);
    if (size.x <= 0 || size.y <= 0) return Log::Error("The picture {} is broken: it has no size", name);
    draw = [svg, viewport = RsvgRectangle{0, 0, size.x, size.y}](cairo_t* cairo) {
        rsvg_handle_render_document(svg.get(), cairo, &viewport, nullptr);
    };
}

void ImageFile::ReadPng(const std::string& path) {
    std::shared_ptr<cairo_surface_t> png(cairo_image_surface_create_from_png(path.c_str()), cairo_surface_destroy);
    // Cairo gives no null on failure but a surface whose status is not zero.
    if (cairo_surface_status(png.get())) return Log::Error("The picture {} is broken: it is no PNG file", name);
    size = {cairo_image_surface_get_width(png.get()), cairo_image_surface_get_height(png.get())};
    draw = [png](cairo_t* cairo) {
        cairo_set_source_surface(cairo, png.get(), 0, 0);
        // Beyond the border the outermost pixels go on, so that scaling does not blend the edges
        // with transparency.
        cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
        cairo_paint(cairo);
    };
}

Bitmap ImageFile::Rasterise(Vec2 pixels) const { return {{{0, -size.y}, {size.x, 0}}, pixels, draw}; }
