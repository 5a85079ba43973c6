#pragma once

#include <string>

#include "engine/core/component.h"
#include "shell/localization/language.h"

/// Keeps the label on its object showing the text of a key. With the tag "LocalText" it follows a change of language
/// at once, else at its next showing.
class LocalizeText : public Component {
public:
    /// An empty one leaves the label as it is.
    std::string messageKey;
    FontType fontType = FontType::Normal;
    MessageText messageType = MessageText::All;
    /// Turkish labels keep their case.
    bool allCaps = false;
    /// The input field on the same object gets the text too.
    bool b_input = false;
    /// Whether `fontType` is applied.
    bool overwriteFont = true;
    /// If both are set, the one is replaced by the other in the text.
    std::string replaceText;
    std::string replacedText;

    void UpdateText();
    void UpdateKey(const std::string& key);
    void ClearKey();

    void WhenShown() override;
    void WhenStarted() override { UpdateText(); }

private:
    Routine UpdateAtEndOfFrame();
};
