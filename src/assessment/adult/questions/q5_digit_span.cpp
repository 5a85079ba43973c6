/*
 * Shows a row of digits, swaps it for the keypad on Click, and scores what was typed by the digits
 * in the right place. The normal rows come first and then the reversed ones. Changes to typed go
 * through SetTyped, so the display and the submit button keep in step with it.
 */
#include "assessment/adult/questions/q5_digit_span.h"

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "shell/kit/palette.h"
#include "shell/kit/texts.h"

namespace {

std::string SpacedOut(const std::string& digits) {
    std::string text;
    for (char digit : digits) text += (text.empty() ? "" : " ") + std::string(1, digit);
    return text;
}

}  // namespace

void Q5_DigitSpan::Configure(const RememberNumbers& newSettings) {
    settings = newSettings;
    numberOfRounds = settings.numberOfNormalRounds + settings.numberOfReversedRounds;
    scoreIncrement = settings.pointPerCorrect;
}

void Q5_DigitSpan::BeginRound(int round) {
    const bool reversed = round >= settings.numberOfNormalRounds;
    // Reversed rows have a list of lengths of their own: with 3 normal rounds, round 3 reads its
    // entry 0.
    const int length = reversed ? settings.reversedRoundsNumberOfDigits.at(round - settings.numberOfNormalRounds)
                                : settings.normalRoundsNumberOfDigits.at(round);
    deal = DigitRound::Deal(round == 0, length, reversed);
    digit->text = SpacedOut(deal.digits);
    hint->object->SetActive(round > 0);
    display->color = Palette::Ink;
    SetTyped("");
    answerView->Hide();
    DigitQns->Show();
}

void Q5_DigitSpan::Click() {
    DigitQns->Hide();
    answerView->Show();
    // Keypad and submit button are shown again because CompareGuesses hides them at the end of a
    // round.
    numpad->Show();
    submitButton->object->Show();
    Localize(instruction, deal.reversed ? "Ins_DigitSpan_Reversed" : "Ins_DigitSpan_Normal");
}

void Q5_DigitSpan::NumberButton(int number) {
    // The limit is the longest possible row, not the length of this one, so surplus digits can be
    // typed; they score nothing.
    if (!answered && typed.size() < DigitRound::LONGEST) SetTyped(typed + std::to_string(number));
}

void Q5_DigitSpan::DeleteDigit() {
    if (!answered && !typed.empty()) SetTyped(typed.substr(0, typed.size() - 1));
}

void Q5_DigitSpan::SetTyped(std::string digits) {
    typed = std::move(digits);
    display->text = SpacedOut(typed);
    submitButton->interactable = !typed.empty();
}

void Q5_DigitSpan::CompareGuesses() {
    numpad->Hide();
    submitButton->object->Hide();
    display->color = Palette::Base;
    Answer(deal.DigitsInPlace(typed));
}
