#pragma once

#include "engine/canvas/label.h"
#include "shell/spare/localization/font_size_adjuster.h"

/// Gives every label below its object a `FontSizeAdjuster`, whenever it is shown.
class FontSizeAdjusterPopulator : public Component {
public:
    void AddFontAdjusterComponentToAllText() {
        for (Ref<Label> label : object->All<Label>()) {
            if (!label->Get<FontSizeAdjuster>()) label->object->Add<FontSizeAdjuster>();
        }
    }

    void WhenShown() override { AddFontAdjusterComponentToAllText(); }
};
