/*
 * Changes a font size by the language's share, cut to a whole number. The label's first size is
 * kept as the base, so showing it again does not compound the change.
 */
#include "shell/spare/localization/font_size_adjuster.h"

#include <cmath>

#include "engine/canvas/label.h"
#include "gameframework/helpers/constants.h"
#include "shell/localization/text_handler.h"

// A share of -0.15 on size 30 gives -4.5, cut to -4, hence 26.
float FontSizeAdjuster::Adjusted(float size) {
    return size +
           std::trunc(Constants::fontSizePercentageAdjustment.at(static_cast<size_t>(TextHandler::prefLanguage)) *
                      size);
}

void FontSizeAdjuster::WhenShown() { StartRoutine(AdjustAtEndOfFrame()); }

Routine FontSizeAdjuster::AdjustAtEndOfFrame() {
    co_await EndOfFrame();
    auto label = Get<Label>();
    if (!initialFontsize) initialFontsize = label->fontSize;
    float size = Adjusted(*initialFontsize);
    if (reduceThai && TextHandler::prefLanguage == Language::TH) size += std::trunc(-0.1f * *initialFontsize);
    // A result below the minimum is dropped, not raised to it.
    if (size >= label->minSize) label->fontSize = size;
}
