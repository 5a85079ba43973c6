#pragma once

#include "engine/canvas/screen.h"

enum class E_Orientation { ORIENT_LANDSCAPE, ORIENT_PORTRAIT };

/// A square screen counts as portrait.
inline E_Orientation ScreenOrientation() {
    return Screen::Width() > Screen::Height() ? E_Orientation::ORIENT_LANDSCAPE : E_Orientation::ORIENT_PORTRAIT;
}
