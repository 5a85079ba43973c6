/*
 * Measures the upright box around the turned content, scales it into the parent and puts its
 * centre on the parent's centre.
 */
#include "gameframework/helpers/fit_to_parent.h"

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"

void FitToParent::Fit() {
    const Vec2 size = content.Size();
    if (size.x <= 0 || size.y <= 0) return;

    const Vec2 across{std::cos(Radians(object->rotation)), std::sin(Radians(object->rotation))};
    const Vec2 up{-across.y, across.x};
    const Rect room = object->Parent()->Bounds();
    // Turned by 90 degrees, content of 200 by 100 takes 100 by 200, so a parent of 100 by 100
    // gives a scale of 0.5.
    const Vec2 spare = room.Size() / (glm::abs(across) * size.x + glm::abs(up) * size.y);
    const float scale = std::min({spare.x, spare.y, largestScale});

    const Vec2 middle = across * content.Centre().x + up * content.Centre().y;
    object->SetScale(scale);
    object->SetLocalPosition(Vec3(room.Centre() - middle * scale, 0));
}
