/*
 * Turns a picture's settings into one Shape for the painter: the box it fills, its image if it has
 * one, and a cut for the part that fillAmount leaves visible. Straight fills need one half-plane
 * and radial ones two.
 */
#include "engine/canvas/picture.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"
#include "engine/render/image_file.h"
#include "engine/render/painter.h"

namespace {

Rect FittedInto(const Rect& bounds, Vec2 shape) {
    Vec2 factors = bounds.Size() / shape;
    // The smaller factor decides: a 50 by 50 shape in 200 by 100 has factors 4 and 2, and becomes
    // 100 by 100.
    Vec2 half = shape * std::min(factors.x, factors.y) / 2.0f;
    return {bounds.Centre() - half, bounds.Centre() + half};
}

/// What lies clockwise of a hand that points that many degrees clockwise from the top, for half a turn.
HalfPlane ClockwiseOf(Vec2 centre, float degrees) {
    return {centre, {std::cos(Radians(degrees)), -std::sin(Radians(degrees))}};
}

Cut Sector(Vec2 centre, float fromDegrees, float share) {
    // From 0 degrees, a share of 0.25 takes the half-turns from 0 and from 270, which overlap in 0
    // to 90. A share of 0.75 takes those from 0 and from 90, which must be united to cover 0 to
    // 270; the last value tells the two cases apart.
    return {ClockwiseOf(centre, fromDegrees), ClockwiseOf(centre, fromDegrees + share * 360 + 180), share > 0.5f};
}

Cut FillCut(const Picture& picture, const Rect& box) {
    using enum Picture::Fill;
    float share = picture.fillAmount;
    if (share >= 1) return {};
    switch (picture.fill) {
        case LeftToRight:
            return {.first = {box.At({share, 0}), {-1, 0}}};
        case RightToLeft:
            return {.first = {box.At({1 - share, 0}), {1, 0}}};
        case BottomToTop:
            return {.first = {box.At({0, share}), {0, -1}}};
        case TopToBottom:
            return {.first = {box.At({0, 1 - share}), {0, 1}}};
        case Clockwise:
            return Sector(box.Centre(), picture.fillStartAngle, share);
        case Anticlockwise:
            // Begins earlier by the filled angle, so the sector always ends at the start angle and
            // grows backwards from it.
            return Sector(box.Centre(), picture.fillStartAngle - share * 360, share);
    }
    return {};
}

}  // namespace

void Picture::Paint(Painter& painter, const Rect& bounds) const {
    // Written as a negation so that a NaN draws nothing too.
    if (!(fillAmount > 0) || !painter.MayShow(bounds)) return;
    const ImageFile* file = image.empty() ? nullptr : &ImageFile::Named(image);
    Rect box = file && keepAspect ? FittedInto(bounds, file->Size()) : bounds;
    painter.Draw(Shape{box, color, radius, stroke, FillCut(*this, box), file, textureOffset});
}

Ref<Picture> AddPicture(Ref<Object> parent, std::string name, std::string image, const Placement& placement) {
    Ref<Picture> picture = parent->AddChild(std::move(name), placement)->Add<Picture>();
    picture->image = std::move(image);
    return picture;
}

Ref<Picture> AddBox(Ref<Object> parent, std::string name, Color color, float radius, const Placement& placement) {
    Ref<Picture> box = AddPicture(parent, std::move(name), "", placement);
    box->color = color;
    box->radius = radius;
    return box;
}
