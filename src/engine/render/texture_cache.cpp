/*
 * Holds textures by the key of their drawing and by the scale they were made for. Get compares the
 * scale with those of the frame before: a drawing at rest gets an exact texture, a changing one a
 * near match if there is any. Evict closes each picture and frees by age. An OpenGL context must
 * be current throughout, even on destruction.
 */
#include "engine/render/texture_cache.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <limits>

#include "engine/core/clock.h"

namespace {

constexpr size_t BUDGET_BYTES = 40 << 20;
// Counted in calls of Evict.
constexpr int64_t PICTURES_KEPT = 10 * Clock::FRAMES_PER_SECOND;

/// While its size changes, a drawing takes a texture between these multiples of its size, or a new one with room to
/// grow.
constexpr float COARSEST = 0.85f;
constexpr float FINEST = 2;
constexpr float ROOM_TO_GROW = 1.3f;

bool IsWithin(Vec2 scale, Vec2 wanted, float least, float most) {
    Vec2 ratio = scale / wanted;
    return std::min(ratio.x, ratio.y) >= least && std::max(ratio.x, ratio.y) <= most;
}

bool IsSame(Vec2 scale, Vec2 wanted) { return IsWithin(scale, wanted, 0.9999f, 1.0001f); }

}  // namespace

TextureCache::~TextureCache() { FreeOlderThan(std::numeric_limits<int64_t>::max()); }

bool TextureCache::Texture::IsMadeFor(Vec2 wanted) const { return IsSame(scale, wanted); }

bool TextureCache::Drawing::IsChangingTo(Vec2 scale) {
    if (frame != Clock::FrameNumber()) {
        scalesBefore.swap(scales);
        scales.clear();
        // After a gap there is no frame before, so a drawing that reappears counts as resting.
        if (frame + 1 != Clock::FrameNumber()) scalesBefore.clear();
        frame = Clock::FrameNumber();
    }
    auto same = [&](Vec2 other) { return IsSame(other, scale); };
    if (std::ranges::none_of(scales, same)) scales.push_back(scale);
    // All scales of a frame are remembered, so a drawing shown at two sizes at once does not count
    // as changing.
    return !scalesBefore.empty() && std::ranges::none_of(scalesBefore, same);
}

TextureCache::Texture TextureCache::Get(const std::string& key, Vec2 scale,
                                        const std::function<Bitmap(Vec2 scale)>& rasterise) {
    Drawing& drawing = drawings[key];
    std::vector<Texture>& textures = drawing.textures;
    bool changing = drawing.IsChangingTo(scale);

    // Growing from 1 to 1.1 keeps the first texture (0.91); at 1.2 it is too coarse (0.83) and one
    // for 1.56 is made. Once the scale rests at 1.2, an exact one follows.
    auto found = std::ranges::find_if(textures, [&](const Texture& one) { return one.IsMadeFor(scale); });
    if (found == textures.end() && changing) {
        found = std::ranges::find_if(textures,
                                     [&](const Texture& one) { return IsWithin(one.scale, scale, COARSEST, FINEST); });
    }
    if (found == textures.end()) {
        Vec2 madeFor = changing ? scale * ROOM_TO_GROW : scale;
        found = textures.insert(textures.end(), Upload(rasterise(madeFor), madeFor));
    }
    found->lastDrawn = picture;
    return *found;
}

// Leaves the new texture bound.
TextureCache::Texture TextureCache::Upload(const Bitmap& bitmap, Vec2 scale) {
    Texture texture{.area = bitmap.area, .scale = scale, .bytes = bitmap.pixels.size() * sizeof(uint32_t)};
    glGenTextures(1, &texture.id);
    glBindTexture(GL_TEXTURE_2D, texture.id);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, bitmap.width, bitmap.height);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.pixels.data());
    bytes += texture.bytes;
    ++made;
    return texture;
}

void TextureCache::Evict() {
    int64_t age = PICTURES_KEPT;
    FreeOlderThan(picture - age);
    // The age limit halves until the budget is met. At 0, what the current picture drew still
    // stays, whatever its size; hence the count goes up last.
    while (bytes > BUDGET_BYTES && age > 0) {
        age /= 2;
        FreeOlderThan(picture - age);
    }
    ++picture;
}

void TextureCache::FreeOlderThan(int64_t oldest) {
    for (auto& [key, drawing] : drawings) {
        std::erase_if(drawing.textures, [&](const Texture& texture) {
            if (texture.lastDrawn >= oldest) return false;
            glDeleteTextures(1, &texture.id);
            bytes -= texture.bytes;
            return true;
        });
    }
    // This forgets the scales as well, so the drawing starts afresh.
    std::erase_if(drawings, [](const auto& entry) { return entry.second.textures.empty(); });
}
