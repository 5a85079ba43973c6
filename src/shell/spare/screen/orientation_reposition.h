#pragma once

#include "engine/core/component.h"

/// Puts its object, whenever it is shown, where another one marks its place in landscape.
class OrientationReposition : public Component {
public:
    Ref<Object> landscapeRect;
    bool resize = false;
    bool scaling = false;

    void UpdateLayout() {
        object->at = landscapeRect->at;
        if (resize) object->size = landscapeRect->size;
        if (scaling) object->scale = landscapeRect->scale;
    }

    void WhenShown() override { UpdateLayout(); }
};
