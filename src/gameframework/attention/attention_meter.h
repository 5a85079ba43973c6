#pragma once

#include "engine/core/component.h"

class DrawEEGAttention;

/// Keeps a line across a graph of attention at the height of its threshold.
class AttentionMeter : public Component {
public:
    static constexpr Vec2 SIZE{296, 192};

    // Set in the scene
    Ref<DrawEEGAttention> graph;
    Ref<Object> line;

    void AfterFrame() override;
};

/// The last twelve attention values and their threshold, on a deep blue card with a caption.
Ref<AttentionMeter> AddAttentionMeter(Ref<Object> parent, Placement placement);
