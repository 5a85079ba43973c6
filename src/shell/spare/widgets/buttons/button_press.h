#pragma once

#include "engine/core/component.h"

/// Enlarges its object while a finger is on it.
class ButtonPress : public Component {
public:
    float scaleFactor = 1.1f;

    void Pressed() { object->scale = defaultScale * scaleFactor; }
    void Released() { object->scale = defaultScale; }

    void WhenStarted() override { defaultScale = object->scale; }

private:
    Vec3 defaultScale{1};
};
