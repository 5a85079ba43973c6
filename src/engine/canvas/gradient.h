#pragma once

#include "engine/canvas/graphic.h"

/// Fills its rectangle with a blend from one colour to another. Unlike a picture it needs no texture, however large.
class Gradient : public Graphic {
public:
    Color top = Color::White;
    Color bottom = Color::White;

    void Paint(Painter& painter, const Rect& bounds) const override;
};
