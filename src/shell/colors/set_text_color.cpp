/*
 * Paints either the label on its own object or, if there is an input field, that field's label.
 * The default text is settled at the start, and from then on each frame compares the current text
 * with it to choose the colour.
 */
#include "shell/colors/set_text_color.h"

#include "engine/canvas/label.h"
#include "engine/controls/input_field.h"
#include "engine/core/log.h"

Ref<Label> SetTextColor::OwnLabel() const {
    auto field = Get<InputField>();
    return field ? field->label : Get<Label>();
}

void SetTextColor::Paint(Color color) { OwnLabel()->color = color; }

void SetTextColor::ApplyPreset() {
    type == UIColorType::HiddenInputText ? SetFirstTwo(Color::Clear, Color::White) : ColorStates::ApplyPreset();
}

void SetTextColor::WhenStarted() {
    auto field = Get<InputField>();
    if (b_tick) defaultText = field ? field->text : OwnLabel()->text;
    if (field && field->content == InputField::Content::Masked) bHiddentText = true;
}

void SetTextColor::ResetText() {
    if (auto field = Get<InputField>()) field->SetText(defaultText);
    OwnLabel()->text = defaultText;
}

void SetTextColor::AutoSetColor() {
    if (bOnlyOnce) return;
    auto field = Get<InputField>();
    if (bHiddentText && !field) return Log::Error("Requires Input Field Component!");
    // Without a default text and exactly two colours, the last painted colour simply stays.
    if (defaultText.empty() || colors.size() != 2) return;

    // The field's own text is compared, since a masked field's label need not show it.
    const bool typed = (field ? field->text : OwnLabel()->text) != defaultText;
    Paint(colors[typed ? SELECTED : NORMAL]);
    bOnlyOnce = typed && bAllowInputTextSameAsDefault;
}
