#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class DynamicButtonAlignment;
class Label;
class Picture;
class SetImageColorButton_Game;

/// Sizes a category button and its caption: large on the arc, small in the row, and there a little larger if chosen.
class CategoryBead : public Component {
public:
    /// How wide the bead is on the arc.
    static constexpr float SIZE = 208;

    int category = 0;
    Ref<DynamicButtonAlignment> menu;
    Ref<SetImageColorButton_Game> colors;
    Ref<Object> face;
    Ref<Object> icon;
    Ref<Picture> edge;
    Color edgeColor;
    Ref<Label> caption;

    void AfterFrame() override;

private:
    void FitCaption(float straightness, bool lit);

    /// From 0 to 1 as it is chosen.
    float emphasis = 1;
};
