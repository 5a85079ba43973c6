/*
 * Swaps a hint in and out of an input field as ordinary text, so the hint is recognised only by
 * being equal to str_DefaultText.
 */
#include "shell/spare/widgets/labels/text_input_field_custom.h"

#include "engine/controls/input_field.h"
#include "engine/text/strings.h"
#include "shell/localization/localized.h"

void TextInputFieldCustom::WhenStarted() {
    str_DefaultText = Localized(b_tick ? "Main_PW" : DefaultText);
    if (b_tick) DefaultText = str_DefaultText;
}

void TextInputFieldCustom::ClearInputText() {
    auto field = Get<InputField>();
    if (field->text == str_DefaultText) {
        field->SetText("");
        // What is typed from here on is masked; ShowDefaultTextBack unmasks the field so that the
        // hint can be read.
        if (maskedField) maskedField->content = InputField::Content::Masked;
    }
    field->SetSelection(0, Strings::Length(field->text));
}

void TextInputFieldCustom::ShowDefaultTextBack() {
    auto field = Get<InputField>();
    if (!field->text.empty()) return;
    if (maskedField) maskedField->content = InputField::Content::Plain;
    if (field->content != InputField::Content::Email) field->SetText(str_DefaultText);
}
