/*
 * Builds an answer as text, one key at a time, so that leading zeros are kept. The placeholder
 * follows whether the line is empty.
 */
#include "assessment/children/widgets/digit_input_panel.h"

#include "assessment/children/widgets/verdict_tint.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "gameframework/feedback/answer_mark.h"
#include "shell/kit/button_look.h"

namespace ChildrenAssessment {

void DigitInputPanel::DigitBtn(int digit) {
    // The length is checked before typing, so an 18th digit is dropped silently.
    if (digitText->text.size() < MOST_DIGITS) digitText->text += std::to_string(digit);
    placeholder->Hide();
}

void DigitInputPanel::DeleteDigit() {
    if (!digitText->text.empty()) digitText->text.pop_back();
    placeholder->SetActive(digitText->text.empty());
}

void DigitInputPanel::TypeAsRight(int digit) {
    DigitBtn(digit);
    digitBtns.at(digit)->Get<ButtonLook>()->face->color = VerdictTint(true);
    // Only the first digit of an example shows the mark; ClearText hides it, so the next example
    // gets it anew.
    if (!mark->object->IsActive()) mark->Show(true);
}

void DigitInputPanel::ClearText() {
    digitText->text.clear();
    placeholder->Show();
    mark->object->Hide();
    for (const auto& key : digitBtns) key->Get<ButtonLook>()->face->color = Palette::White;
}

const std::string& DigitInputPanel::GetAnswerText() const { return digitText->text; }

}  // namespace ChildrenAssessment
