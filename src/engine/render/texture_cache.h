#pragma once

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/render/bitmap.h"

/// The textures of images and lines of text. What stands still is rasterised at exactly its size on the screen; what
/// grows or shrinks makes do with a texture of about its size until it rests.
class TextureCache {
public:
    struct Texture {
        unsigned id = 0;
        /// The part of the drawing that it shows.
        Rect area;
        /// The scale that it was made for.
        Vec2 scale;
        size_t bytes = 0;
        int64_t lastDrawn = 0;

        bool IsMadeFor(Vec2 wanted) const;
    };

    TextureCache() = default;
    ~TextureCache();
    TextureCache(const TextureCache&) = delete;
    TextureCache& operator=(const TextureCache&) = delete;

    /// A texture of the drawing called `key`, which is shown at `scale` pixels a unit. It lasts until `Evict`.
    Texture Get(const std::string& key, Vec2 scale, const std::function<Bitmap(Vec2 scale)>& rasterise);
    /// Ends a picture: frees what has long been unused, and the oldest while too much is held.
    void Evict();

    /// How many textures have been made so far, and the memory of those that are held.
    int Made() const { return made; }
    size_t Bytes() const { return bytes; }

private:
    struct Drawing {
        std::vector<Texture> textures;
        /// The latest frame that asked for it, the scales asked for in that frame, and those in the frame before.
        int64_t frame = 0;
        std::vector<Vec2> scales;
        std::vector<Vec2> scalesBefore;

        /// Notes the scale, and gives whether the frame before showed the drawing only at others.
        bool IsChangingTo(Vec2 scale);
    };

    Texture Upload(const Bitmap& bitmap, Vec2 scale);
    void FreeOlderThan(int64_t oldest);

    std::unordered_map<std::string, Drawing> drawings;
    int64_t picture = 0;
    size_t bytes = 0;
    int made = 0;
};
