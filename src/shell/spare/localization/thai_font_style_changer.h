#pragma once

#include <set>

#include "engine/canvas/label.h"
#include "shell/localization/text_handler.h"

/// Gives the label on its object another font in Thai if its own does not suit that script.
class ThaiFontStyleChanger : public Component {
public:
    FontWeight newFont = FontWeight::Regular;
    std::set<FontWeight> blacklistedFonts;

    void UpdateFontStyle() {
        const bool unsuited = TextHandler::prefLanguage == Language::TH && blacklistedFonts.contains(origFont);
        Get<Label>()->weight = unsuited ? newFont : origFont;
    }

    void WhenStarted() override { origFont = Get<Label>()->weight; }

private:
    FontWeight origFont = FontWeight::Regular;
};
