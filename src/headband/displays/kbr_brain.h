#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// Places a game's results in a chart: the action score across, the brain score upwards, each from 0 to 1. Every redraw
/// grows them from the lower left corner within a second.
class KBRBrain : public Component {
public:
    /// How far to the left of the chart, and below it, the lines begin.
    static constexpr Vec2 AXIS_GAP{85, 70};

    // Set in the scene
    Ref<Object> quadrantDot;
    /// Half the chart's width and height.
    int quadrantSizeH = 265;
    int quadrantSizeV = 225;
    Vec3 quadrantDotOffset{0, -5, 0};
    /// At a low and at a high action score.
    Color fillColorL, fillColorH;
    Color glowColorL, glowColorH;
    Color dotColorL, dotColorH;
    Ref<Picture> brainGlow;
    Ref<Picture> quadrantDotImage;
    /// It grows from its lower edge. The picture on it or below it takes the colour.
    Ref<Object> brainFill;
    /// It rides the horizontal axis.
    Ref<Picture> actionDot;
    /// They grow from the axes.
    Ref<Picture> quadrantDotLineH;
    Ref<Picture> quadrantDotLineV;

    float dispActionScore = 0;
    float dispBrainScore = 0;

    /// Draws nothing yet.
    void UpdateBrainParameters(float action, float brain);
    void UpdateBrain() { StartRoutine(RedrawBrain()); }
    void UpdateLayout() { UpdateBrain(); }

    void WhenShown() override { UpdateBrain(); }

private:
    Routine RedrawBrain();
    void PlaceParts(float action, float brain);
    void PaintParts(float action);
};
