#pragma once

#include <optional>

#include "engine/core/component.h"

/// Makes the label on its object smaller in the languages that run wider, whenever it is shown.
class FontSizeAdjuster : public Component {
public:
    /// Thai takes a further tenth off.
    bool reduceThai = false;

    /// What a size that suits English becomes in the present language.
    static float Adjusted(float size);

    void WhenShown() override;

private:
    Routine AdjustAtEndOfFrame();

    std::optional<float> initialFontsize;
};
