#pragma once

#include "engine/core/component.h"
#include "shell/menu/shape_marks.h"

/// Places the language carousel for a wide or a tall screen whenever it is shown.
class LanguageLayout : public Component, public ShapeMarks {
public:
    Ref<Object> rect;

    void UpdateLayout() {
        rect->at = MarkForScreen()->at;
        rect->scale = MarkForScreen()->scale;
    }

    void WhenShown() override { UpdateLayout(); }
};
