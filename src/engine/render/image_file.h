#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/render/bitmap.h"

/// A packaged SVG or PNG file. One that is missing or broken is logged once and drawn as a crossed box.
class ImageFile {
public:
    /// Reads the resource when it is first asked for, and keeps it.
    static const ImageFile& Named(std::string_view resource);

    const std::string& Name() const { return name; }
    /// The size that the file names for itself.
    Vec2 Size() const { return size; }
    /// The whole image, stretched over that many pixels.
    Bitmap Rasterise(Vec2 pixels) const;

private:
    explicit ImageFile(std::string fullName);
    void ReadSvg(const std::string& path);
    void ReadPng(const std::string& path);

    std::string name;
    Vec2 size;
    std::function<void(cairo_t*)> draw;
};
