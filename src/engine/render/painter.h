#pragma once

#include <array>

#include "engine/render/batch.h"
#include "engine/render/pixel_space.h"
#include "engine/render/shape.h"

class TextLine;
class TextureCache;

/// What a graphic draws with, in its object's own units. Copies of it carry a place, an opacity and a mask down the
/// tree.
class Painter {
public:
    Painter(Batch& target, TextureCache& cache, Vec2 targetSize);

    void MoveTo(const PixelSpace& newSpace) { space = newSpace; }
    void Fade(float alpha);
    /// Narrows the mask to a box.
    void ClipTo(const Rect& box, float radius);

    float Opacity() const { return opacity; }
    /// Whether nothing that it draws can be seen any more, wherever it is moved.
    bool IsBlind() const;
    /// False if the rectangle lies wholly outside the mask.
    bool MayShow(const Rect& rect) const;

    void Draw(Shape shape);
    /// With round ends.
    void DrawLine(Vec2 from, Vec2 to, float width, Color color, const Cut& cut);
    /// `scale` leads from the units of the line's glyphs to the object's.
    void DrawText(const TextLine& line, Vec2 start, float scale, Color color);
    void DrawTriangle(const std::array<ColoredPoint, 3>& corners);
    /// Smooths a triangle's side with a band of one pixel that fades out, away from the point `inside`.
    void DrawFringe(const ColoredPoint& from, const ColoredPoint& to, Vec2 inside);

private:
    Rect Snapped(const Rect& box, bool keepSize) const;
    void DrawAroundCore(const Shape& shape, Batch::Material material);
    /// Draws the part of a shape that lies in `part`.
    void AddQuad(const Shape& shape, const Rect& part, const Batch::Material& material);
    float PixelsInside(const HalfPlane& side, Vec2 point, bool smooth) const;
    glm::vec4 Premultiplied(Color color) const;

    Batch* batch;
    TextureCache* textures;
    PixelSpace space;
    float opacity = 1;
    Batch::Mask mask;
};
