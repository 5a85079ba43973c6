/*
 * Clips, projects and hazes flat polygons and upright pictures for an eye at a fixed place. The
 * constructor turns the field of view into a focal length; FromEye then measures a point from the
 * eye, and Projected divides by its distance ahead. Fill and Stand go through both, while MaySee
 * tests a place with FromEye alone.
 */
#include "games/spatial/vaultrek/view/perspective_painter.h"

#include <cmath>
#include <vector>

#include "engine/math/maths.h"
#include "engine/render/image_file.h"
#include "engine/render/painter.h"

namespace {

constexpr float NEAR_PLANE = 0.05f;
/// At this distance a colour is half haze.
constexpr float HALF_HAZE = 16;

}  // namespace

// The field of view spans the height: bounds 600 high give 300 / tan 30°, about 520. The spread
// divides by focalLength, which therefore has to stay declared before it.
PerspectivePainter::PerspectivePainter(Painter& target, const Rect& bounds, Vec2 eyePlace, float heading)
    : painter(target),
      centre(bounds.Centre()),
      focalLength(bounds.Size().y / 2 / std::tan(Radians(FIELD_OF_VIEW / 2))),
      spread(bounds.Size().x / 2 / focalLength),
      eye(eyePlace),
      ahead(Ahead(heading)) {}

Vec2 PerspectivePainter::Ahead(float heading) { return {std::sin(Radians(heading)), std::cos(Radians(heading))}; }

Vec2 PerspectivePainter::RayAt(float side) const {
    return glm::normalize(ahead + side * spread * Vec2(ahead.y, -ahead.x));
}

bool PerspectivePainter::MaySee(Vec2 place) const {
    const Vec3 seen = FromEye(Vec3(place, 0));
    return seen.z > -1 && std::abs(seen.x) - 1 < (seen.z + 1) * spread;
}

void PerspectivePainter::Fill(std::span<const Vec3> corners, Color color) const {
    std::vector<ColoredPoint> outline;
    outline.reserve(corners.size() + 1);
    Vec2 sum(0);
    const auto add = [&](Vec3 seen) {
        outline.push_back({Projected(seen), Lerp(color, HAZE.WithAlpha(color.a), seen.z / (seen.z + HALF_HAZE))});
        sum += outline.back().point;
    };
    Vec3 from = FromEye(corners.back());
    for (Vec3 corner : corners) {
        const Vec3 to = FromEye(corner);
        // An edge that crosses the near plane gives a point on it, added before the corner so that
        // the outline stays in order. A convex polygon gains one point at most: a square with one
        // corner behind comes out with five. With all corners behind, the outline is empty and
        // nothing is drawn.
        if ((from.z < NEAR_PLANE) != (to.z < NEAR_PLANE)) add(Lerp(from, to, InverseLerp(from.z, to.z, NEAR_PLANE)));
        if (to.z >= NEAR_PLANE) add(to);
        from = to;
    }

    const size_t count = outline.size();
    for (size_t i = 2; i < count; ++i) painter.DrawTriangle({outline[0], outline[i - 1], outline[i]});
    for (size_t i = 0; i < count; ++i)
        painter.DrawFringe(outline[i], outline[(i + 1) % count], sum / static_cast<float>(count));
}

void PerspectivePainter::Stand(const char* image, Vec3 middle, float height, float alpha) const {
    const Vec3 seen = FromEye(middle);
    // Nearer than that it would outgrow the screen.
    if (seen.z < height / 2 || alpha <= 0) return;
    const ImageFile& file = ImageFile::Named(image);
    const Vec2 half = file.Size() / file.Size().y * (height * focalLength / seen.z / 2);
    painter.Draw(Shape{.box = {Projected(seen) - half, Projected(seen) + half},
                       .color = Color::White.WithAlpha(alpha),
                       .image = &file});
}

Vec3 PerspectivePainter::FromEye(Vec3 point) const {
    const Vec2 offset = Vec2(point) - eye;
    return {glm::dot(offset, Vec2(-ahead.y, ahead.x)), point.z, glm::dot(offset, ahead)};
}
