/*
 * Fills the label on the same object with a looked-up text. Showing, starting and a new key lead
 * to `UpdateText`, which asks `TextHandler` for the text, swaps in the replacement, then sets
 * weight and capitals. Without a label or a handler it does nothing.
 */
#include "shell/localization/localize_text.h"

#include "engine/canvas/label.h"
#include "engine/controls/input_field.h"
#include "engine/text/strings.h"
#include "shell/localization/text_handler.h"

void LocalizeText::WhenShown() {
    UpdateText();
    StartRoutine(UpdateAtEndOfFrame());
}

Routine LocalizeText::UpdateAtEndOfFrame() {
    // The second pass picks up a key or replacement that other components set later in the same
    // frame.
    co_await EndOfFrame();
    UpdateText();
}

void LocalizeText::UpdateText() {
    auto label = Get<Label>();
    if (!label || !TextHandler::instance) return;

    if (!messageKey.empty()) {
        label->text = TextHandler::instance->GetLocalizedText(messageKey, messageType);
        if (!replaceText.empty() && !replacedText.empty()) {
            label->text = Strings::ReplaceAll(label->text, replaceText, replacedText);
        }
        if (b_input) Get<InputField>()->SetText(label->text);
    }
    if (overwriteFont && !label->text.empty()) label->weight = TextHandler::GetLocalizedFont(fontType);
    // Turkish needs "İ" as the capital of "i", which `TextHandler::GetLocalizedText` handles
    // separately.
    if (allCaps && TextHandler::prefLanguage != Language::TR) label->text = Strings::Upper(label->text);
}

void LocalizeText::UpdateKey(const std::string& key) {
    messageKey = key;
    UpdateText();
}

void LocalizeText::ClearKey() {
    messageKey.clear();
    Get<Label>()->text.clear();
}
