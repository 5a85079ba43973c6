#pragma once

#include "engine/core/component.h"
#include "shell/menu/shape_marks.h"

/// Gives a part of the carousel's view the scale that suits the screen's shape.
class GameLessPanel : public Component, public ShapeMarks {
public:
    Ref<Object> rect;

    void UpdateLayout() { rect->scale = MarkForScreen()->scale; }

    void WhenShown() override { UpdateLayout(); }
};
