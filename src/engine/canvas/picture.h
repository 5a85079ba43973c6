#pragma once

#include <string>

#include "engine/canvas/graphic.h"

/// An image, or without one a solid box, tinted by `color`.
class Picture : public Graphic {
public:
    /// A radius that makes a pill or a disc of any rectangle.
    static constexpr float ROUND = 1e6f;

    /// The way in which the picture appears as `fillAmount` grows. The radial ways begin at `fillStartAngle`.
    enum class Fill { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, Anticlockwise };

    Picture() { takesTouches = true; }

    /// The resource name of an SVG file, which is drawn at the size shown, or of a PNG file.
    std::string image;
    /// Whether the image keeps its shape, as large as fits in the middle of the rectangle, or is stretched.
    bool keepAspect = true;
    /// Shifts the image left and down by these shares of its size; what leaves on one side comes in on the other.
    Vec2 textureOffset;

    /// Rounds the corners.
    float radius = 0;
    /// Above 0, only a band of this width inside the edge is drawn: an outline or a ring.
    float stroke = 0;

    Fill fill = Fill::LeftToRight;
    /// The share that is drawn, from 0 to 1.
    float fillAmount = 1;
    /// Degrees clockwise from the top.
    float fillStartAngle = 0;

    void Paint(Painter& painter, const Rect& bounds) const override;
};

Ref<Picture> AddPicture(Ref<Object> parent, std::string name, std::string image, const Placement& placement = {});
Ref<Picture> AddBox(Ref<Object> parent, std::string name, Color color, float radius, const Placement& placement = {});
