#pragma once

#include "engine/core/component.h"
#include "records/tarvel_component.h"

class DynamicButtonAlignment;
class Label;

/// The look of a category button: large on the arc; in the row small and pale, unless it is the chosen one.
class CategoryBead : public Component {
public:
    /// How wide the bead is on the arc.
    static constexpr float SIZE = 208;

    TarvelComponent component{};
    Ref<DynamicButtonAlignment> menu;
    Ref<Label> caption;

    /// Ignores the other categories.
    void Paint(int category, bool isLit);

    void AfterFrame() override;

private:
    void FitCaption(float straightness);

    bool lit = true;
    /// Follows `lit` from 0 to 1.
    float emphasis = 1;
};
