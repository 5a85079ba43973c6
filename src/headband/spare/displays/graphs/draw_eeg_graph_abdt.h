#pragma once

#include <array>

#include "engine/canvas/flat_mesh.h"
#include "headband/displays/graphs/line_mesh.h"

class EEG_Status_UI;

/// Keeps the place of a band-power graph: it reads no values, and its line lies far outside every screen. The object
/// needs a `FlatMesh`.
class DrawEEGGraphABDT : public Component {
public:
    static constexpr int WINDOW_SIZE = 40;
    static constexpr float OUT_OF_SIGHT = 12345678;

    // Set in the scene
    /// Without it nothing is drawn.
    Ref<EEG_Status_UI> statusUI;
    std::array<Color, 1> baseColors;
    float lineWidth = 5;
    float interval = 10;

    void UpdateDisplay() {
        if (!statusUI) return;
        LineMesh line(Get<FlatMesh>());
        line.MoveTo({0, OUT_OF_SIGHT});
        for (float i = 0; i < WINDOW_SIZE; ++i) line.LineTo({interval * i, OUT_OF_SIGHT}, lineWidth, baseColors[0]);
    }
};
