#pragma once

#include "engine/core/component.h"

/// Grows or shrinks a line by a fixed step each frame, and then lets the menu's view buttons be tapped again.
class LineExtending : public Component {
public:
    static constexpr float f_cavasWidth = 2000;

    Ref<Object> Line;
    float f_increment = 200;
    float f_lineHeight = 3;

    /// The line is put at the beginning of its way; with `run` it sets off.
    void LineExtendAnimation(bool run) { Begin(0, f_cavasWidth, run); }
    void LineReduceAnimation(bool run) { Begin(f_cavasWidth, 0, run); }

    void EveryFrame() override;

private:
    void Begin(float from, float to, bool run);

    float targetWidth = 0;
    bool b_Update = false;
};
