#pragma once

#include "assessment/adult/question_panel.h"
#include "assessment/adult/questions/rounds.h"

class Button;
class Label;

/// Shows rows of digits and has them typed from memory: first as they stood, then backwards.
class Q5_DigitSpan : public QuestionPanel {
public:
    /// The view of the digits to remember, and the one with the keypad.
    Ref<Object> DigitQns;
    Ref<Object> answerView;
    Ref<Object> numpad;
    Ref<Label> digit;
    Ref<Label> hint;
    /// Tells in which order to type.
    Ref<Label> instruction;
    Ref<Label> display;
    Ref<Button> submitButton;

    Q5_DigitSpan() : QuestionPanel(GameController::DIGIT_SPAN, 0.5f) {}

    void Configure(const RememberNumbers& newSettings);
    /// Hides the digits and brings the keypad.
    void Click();
    void NumberButton(int number);
    void DeleteDigit();
    void CompareGuesses();

private:
    void BeginRound(int round) override;
    void SetTyped(std::string digits);

    RememberNumbers settings;
    DigitRound deal;
    std::string typed;
};
