#pragma once

#include "engine/core/component.h"

/// A disc of sectors that builds itself and then counts through all its patterns.
class iq_diagram3 : public Component {
public:
    /// Templates: a picture that fills clockwise, and a line from the centre.
    Ref<Object> segment;
    Ref<Object> divider;
    /// It carries a `template_diagram`.
    Ref<Object> segment_parent;
    Ref<Object> divider_parent;

    void WhenStarted() override;

private:
    static constexpr int num_segments = 9;

    Routine Demo();
};
