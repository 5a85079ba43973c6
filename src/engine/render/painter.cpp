/*
 * Turns boxes, images, lines, text and triangles into triangles in pixels and adds them to the
 * batch, each with the current mask. Boxes and lines go through Draw, which skips what cannot be
 * seen, fetches the texture, aligns upright shapes to the pixels and leaves the quads to AddQuad;
 * text goes to AddQuad directly. Lines and text work on a copy of the painter with a space of its
 * own, which inherits the mask and the opacity. The mask is held in pixels, so the space must be
 * set before ClipTo, and moving the painter later leaves the mask in place.
 */
#include "engine/render/painter.h"

#include <fmt/core.h>

#include <algorithm>
#include <glm/matrix.hpp>

#include "engine/canvas/text_line.h"
#include "engine/math/maths.h"
#include "engine/render/image_file.h"
#include "engine/render/texture_cache.h"

namespace {

/// From this many pixels on, the inside of a shape is worth a call of its own that spares it the work on the edges.
constexpr float LARGE_CORE = 200 * 200;
/// A distance in pixels at which no edge matters.
constexpr float FAR = 1000;

// A negative amount shrinks the rectangle. Too much of it turns it inside out, which LargestRadius
// shows by a value below 0.
Rect Grown(const Rect& rect, Vec2 by) { return {rect.min - by, rect.max + by}; }

// The extra thousandth lets a half that came out slightly low still round up: 2.4995 gives 3.
Vec2 Rounded(Vec2 pixel) { return glm::floor(pixel + 0.501f); }

float LargestRadius(const Rect& box) { return std::min(box.Size().x, box.Size().y) / 2; }

}  // namespace

// The mask begins as the whole target. The batch and the cache are held by address and must
// outlive the painter and its copies.
Painter::Painter(Batch& target, TextureCache& cache, Vec2 targetSize)
    : batch(&target), textures(&cache), mask{.pixels = {{}, targetSize}} {}

void Painter::Fade(float alpha) { opacity *= Clamp01(alpha); }

// A box that is empty or collapsed leaves a mask without extent, which makes the painter blind. An
// upright box with square corners is fully described by its pixel bounds; others also need the
// test in the box's own axes. There is room for one such box, so a later one takes its place,
// while the bounds go on narrowing.
void Painter::ClipTo(const Rect& box, float radius) {
    Rect around = space.IsCollapsed() || !(LargestRadius(box) > 0) ? Rect{} : space.Around(box);
    mask.pixels = {glm::max(mask.pixels.min, Rounded(around.min)), glm::min(mask.pixels.max, Rounded(around.max))};
    if (IsBlind() || (radius <= 0 && space.IsUpright())) return;

    Vec2 scale = space.Scale();
    // The axes have length 1, so the box is measured in pixels. At scale 2, a box of 20 by 10
    // units has half sizes of 10 × 2 and 5 × 2, and a radius of 8 is cut to 5 and becomes 10
    // pixels.
    PixelSpace boxPixels{space.ToPixels(box.Centre()), space.x / scale.x, space.y / scale.y};
    mask.hasBox = true;
    mask.toBox = glm::inverse(glm::mat3(Vec3(boxPixels.x, 0), Vec3(boxPixels.y, 0), Vec3(boxPixels.origin, 1)));
    mask.halfSize = box.Size() / 2.0f * scale;
    mask.radius = std::clamp(radius, 0.0f, LargestRadius(box)) * std::min(scale.x, scale.y);
}

// Fade and ClipTo can only lower these two values, so a blind painter stays blind, and so do its
// copies.
bool Painter::IsBlind() const { return opacity <= 0 || !(LargestRadius(mask.pixels) > 0); }

bool Painter::MayShow(const Rect& rect) const {
    return !space.IsCollapsed() && space.Around(rect).Overlaps(mask.pixels);
}

void Painter::Draw(Shape shape) {
    // This comes before the texture is fetched, so that nothing is rasterised for a shape outside
    // the mask.
    if (!(LargestRadius(shape.box) > 0) || !MayShow(shape.box)) return;
    bool onPixels = space.IsUpright();
    Batch::Material material;
    if (const ImageFile* image = shape.image) {
        Vec2 scale = shape.box.Size() * space.Scale() / image->Size();
        auto texture =
            textures->Get(image->Name(), scale, [&](Vec2 at) { return image->Rasterise(image->Size() * at); });
        material = {texture.id, shape.imageOffset != Vec2()};
        // A texture made for another scale is stretched anyway, so aligning it to the pixels would
        // gain nothing.
        onPixels = onPixels && texture.IsMadeFor(scale);
    } else {
        onPixels = onPixels && shape.radius <= 0;
    }
    if (onPixels) shape.box = Snapped(shape.box, shape.image != nullptr);
    // Snapping can shrink the box, so the radius is limited only now.
    shape.radius = std::clamp(shape.radius, 0.0f, LargestRadius(shape.box));

    if (onPixels && shape.radius == 0 && shape.stroke <= 0 && shape.cut.KeepsAll()) {
        AddQuad(shape, shape.box, material);
    } else {
        DrawAroundCore(shape, material);
    }
}

// Boxes that touch must go on touching, whereas an image must be exactly as large as its texture.
Rect Painter::Snapped(const Rect& box, bool keepSize) const {
    Rect pixels = space.Around(box);
    Vec2 corner = Rounded(pixels.min);
    // An image from 0.4 to 10.6 keeps its 10.2 pixels as 10, whereas a plain box there rounds both
    // edges and gets 11. At least one pixel is left, so thin boxes do not vanish.
    Vec2 size = glm::max(keepSize ? Rounded(pixels.Size()) : Rounded(pixels.max) - corner, 1.0f);
    Vec2 one = space.FromPixels(corner);
    Vec2 other = space.FromPixels(corner + size);
    // In a mirrored or turned space the two corners can swap sides.
    return {glm::min(one, other), glm::max(one, other)};
}

// Needs a space that is not collapsed, as it divides by the scale. The outer rectangle is one
// pixel larger than the shape, to leave room for smoothed edges.
void Painter::DrawAroundCore(const Shape& shape, Batch::Material material) {
    Vec2 pixel = 1.0f / space.Scale();
    Rect all = Grown(shape.box, pixel);
    // A corner's arc stays within three tenths of its radius of the sides.
    Rect core = Grown(shape.box, -pixel - 0.3f * shape.radius - std::max(shape.stroke, 0.0f));
    bool isLarge = LargestRadius(core) > 0 && core.Size().x * core.Size().y * std::abs(space.Area()) > LARGE_CORE;
    bool splits = isLarge && shape.cut.KeepsAll() && space.IsUpright();
    // On whole pixels the core and the strips around it meet without a gap or an overlap.
    if (splits) core = Snapped(core, false);
    // The core lies inside the stroke, so an outlined shape has nothing to draw there.
    if (splits && shape.stroke <= 0) AddQuad(shape, core, material);

    material.shaped = true;
    if (!splits) return AddQuad(shape, all, material);
    // Two strips take the full width and two fill the sides between them. None overlap, as a
    // translucent colour would show twice there.
    AddQuad(shape, {all.min, {all.max.x, core.min.y}}, material);
    AddQuad(shape, {{all.min.x, core.max.y}, all.max}, material);
    AddQuad(shape, {{all.min.x, core.min.y}, {core.min.x, core.max.y}}, material);
    AddQuad(shape, {{core.max.x, core.min.y}, {all.max.x, core.max.y}}, material);
}

// Draws the line as a rounded box in a space that starts at `from` and runs along the line. With a
// length of 10 and a width of 4, the box goes from -2, -2 to 12, 2 with a radius of 2. Equal end
// points leave no direction; the space then counts as collapsed and nothing is drawn.
void Painter::DrawLine(Vec2 from, Vec2 to, float width, Color color, const Cut& cut) {
    Vec2 along = glm::normalize(to - from);
    Vec2 across(-along.y, along.x);
    auto turned = [&](Vec2 offset) { return Vec2(glm::dot(offset, along), glm::dot(offset, across)); };
    // A side without a direction keeps none, so an uncut line stays uncut.
    auto moved = [&](const HalfPlane& side) { return HalfPlane{turned(side.point - from), turned(side.inward)}; };

    Painter stretch = *this;
    stretch.space = {space.ToPixels(from), space.Along(along), space.Along(across)};
    stretch.Draw({.box = Grown({{}, {glm::distance(from, to), 0}}, Vec2(width / 2)),
                  .color = color,
                  .radius = width / 2,
                  .cut = {moved(cut.first), moved(cut.second), cut.either, cut.smooth}});
}

void Painter::DrawText(const TextLine& line, Vec2 start, float scale, Color color) {
    Painter glyphs = *this;
    glyphs.space = {space.ToPixels(start), space.x * scale, space.y * scale};
    if (!(LargestRadius(line.Ink()) > 0) || !glyphs.MayShow(line.Ink())) return;

    // A line of one colour is rasterised white and tinted, so that its colour can change at no cost.
    Color ink = line.HasOwnColors() ? color.WithAlpha(1) : Color::White;
    // The opacity stays in the tint even where the ink is baked into the texture, so fading needs
    // no new texture.
    Color tint = line.HasOwnColors() ? Color::White.WithAlpha(color.a) : color;
    std::string key = line.Signature();
    if (line.HasOwnColors()) key += fmt::format("|{} {} {}", ink.r, ink.g, ink.b);

    Vec2 pixelsPerUnit = glyphs.space.Scale();
    auto texture = textures->Get(key, pixelsPerUnit, [&](Vec2 at) {
        // Whole pixels counted from the line's origin, with one to spare on each side: ink from
        // 0.3 to 9.2 at scale 2 covers 0.6 to 18.4 and gets -1 to 20. Rounding the origin below
        // thus aligns the entire texture.
        Rect pixels{glm::floor(line.Ink().min * at) - 1.0f, glm::ceil(line.Ink().max * at) + 1.0f};
        return Bitmap({pixels.min / at, pixels.max / at}, pixels.Size(),
                      [&](cairo_t* cairo) { line.Draw(cairo, ink); });
    });
    if (space.IsUpright() && texture.IsMadeFor(pixelsPerUnit)) glyphs.space.origin = Rounded(glyphs.space.origin);
    glyphs.AddQuad({texture.area, tint}, texture.area, {texture.id});
}

void Painter::DrawTriangle(const std::array<ColoredPoint, 3>& corners) {
    std::array<Batch::Vertex, 3> vertices;
    std::ranges::transform(corners, vertices.begin(), [&](const ColoredPoint& corner) {
        return Batch::Vertex{{space.ToPixels(corner.point), 0, 0}, Premultiplied(corner.color)};
    });
    batch->Add({}, mask, vertices);
}

// Works in pixels, so the band is one pixel wide at any scale. For a side from 0, 0 to 10, 0 and
// an inside point 5, 5, `across` is 0, 10 and the product 50, so the band goes the other way, to
// 0, -1. A product of 0 means a flat triangle or a side without length.
void Painter::DrawFringe(const ColoredPoint& from, const ColoredPoint& to, Vec2 inside) {
    const Vec2 start = space.ToPixels(from.point);
    const Vec2 end = space.ToPixels(to.point);
    const Vec2 across(start.y - end.y, end.x - start.x);
    const float inward = glm::dot(across, space.ToPixels(inside) - start);
    if (inward == 0) return;

    const Vec2 outward = glm::normalize(inward > 0 ? -across : across);
    const Batch::Vertex first{{start, 0, 0}, Premultiplied(from.color)};
    const Batch::Vertex second{{end, 0, 0}, Premultiplied(to.color)};
    const Batch::Vertex beyondFirst{{start + outward, 0, 0}, glm::vec4(0)};
    const Batch::Vertex beyondSecond{{end + outward, 0, 0}, glm::vec4(0)};
    batch->Add({}, mask, std::array{first, second, beyondSecond, first, beyondSecond, beyondFirst});
}

void Painter::AddQuad(const Shape& shape, const Rect& part, const Batch::Material& material) {
    const Cut& cut = shape.cut;
    Batch::Vertex common{.color = Premultiplied(shape.color),
                         .box = {shape.box.Size() / 2.0f, shape.radius, shape.stroke},
                         .scaleAndJoin = {space.Scale(), cut.either, 0}};
    auto corner = [&](Vec2 share) {
        Vec2 point = part.At(share);
        // Measured against the whole box and not the part, so that the parts of a split shape
        // continue one image.
        Vec2 texel = (point - shape.box.min) / shape.box.Size() + shape.imageOffset;
        Batch::Vertex vertex = common;
        vertex.placeAndTexel = {space.ToPixels(point), texel.x, 1 - texel.y};
        vertex.pointAndCuts = {point - shape.box.Centre(), PixelsInside(cut.first, point, cut.smooth),
                               PixelsInside(cut.second, point, cut.smooth)};
        return vertex;
    };
    Batch::Vertex low = corner({0, 0});
    Batch::Vertex high = corner({1, 1});
    batch->Add(material, mask, std::array{low, corner({1, 0}), high, low, high, corner({0, 1})});
}

// Dividing by the length of the scaled direction cancels its own length: with `inward` 2, 0 at
// scale 3, a point 5 units in gives 10 / (2 / 3) = 15 pixels. The result is linear in the point,
// so values at the corners are enough for a quad. Without smoothing it is multiplied until the
// edge is practically hard.
float Painter::PixelsInside(const HalfPlane& side, Vec2 point, bool smooth) const {
    if (side.inward == Vec2()) return FAR;
    float pixels = glm::dot(point - side.point, side.inward) / glm::length(side.inward / space.Scale());
    return smooth ? pixels : pixels * FAR;
}

// The one place where opacity enters: opaque red at an opacity of 0.5 becomes 0.5, 0, 0, 0.5.
glm::vec4 Painter::Premultiplied(Color color) const {
    return glm::vec4(Clamp01(color.r), Clamp01(color.g), Clamp01(color.b), 1) * Clamp01(color.a) * opacity;
}
