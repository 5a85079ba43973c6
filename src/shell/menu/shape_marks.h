#pragma once

#include "engine/canvas/screen.h"
#include "engine/core/object.h"

/// Two placeholders that say where, and how large, something is on a wide and on a tall screen.
struct ShapeMarks {
    Ref<Object> landscapeRect;
    Ref<Object> portraitRect;

    /// One placeholder serves for both.
    void SetMarks(Ref<Object> mark) { landscapeRect = portraitRect = mark; }
    Ref<Object> MarkForScreen() const { return Screen::IsLandscape() ? landscapeRect : portraitRect; }
};
