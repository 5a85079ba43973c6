#pragma once

#include <string>

#include "engine/canvas/label.h"
#include "shell/localization/text_handler.h"

/// Shows a price on the label of its object, in the present language's currency.
class LocalizePrice : public Component {
public:
    float value = 0;
    /// A second line.
    std::string extraTexts;

    void UpdateText() {
        if (auto label = Get<Label>()) {
            label->text = TextHandler::GetLocalizedPrice(value) + (extraTexts.empty() ? "" : '\n' + extraTexts);
        }
    }

    void WhenStarted() override { UpdateText(); }
};
