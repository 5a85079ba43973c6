/*
 * Puts questions whose answer is typed as digits. The expected string is stored first, then the
 * shared answer page runs, and the typed text is compared with that string as a whole. The
 * demonstration replays the stored string, so it has to follow a question.
 */
#include "assessment/children/exams/digit_exam.h"

#include "assessment/children/widgets/digit_input_panel.h"
#include "assessment/children/widgets/tap_anim_controller.h"
#include "engine/controls/button.h"

namespace ChildrenAssessment {

Routine DigitExam::AskForDigits(std::string question, std::string rightAnswer, Terms newTerms) {
    answer = rightAnswer;
    digitInputPanel->ClearText();
    Run asking = StartRoutine(Ask(question, newTerms));
    co_await asking;
}

Routine DigitExam::DemonstrateAnswer(float restSeconds) {
    exampleSubText->Show();
    digitInputPanel->ClearText();
    for (char character : answer) {
        // The answer may hold digits only, since this value is the index of a key: '7' gives 7.
        const int digit = character - '0';
        fingerTapAnimator->ShowTapAnim(digitInputPanel->digitBtns.at(digit)->object);
        co_await Seconds(0.3f);
        digitInputPanel->TypeAsRight(digit);
        co_await Seconds(restSeconds);
    }
    fingerTapAnimator->object->Hide();
}

bool DigitExam::HasAnswer() const { return !digitInputPanel->GetAnswerText().empty(); }

// Compared as text, so order counts: "621" is wrong where "126" is expected.
bool DigitExam::AnswerIsRight() const { return digitInputPanel->GetAnswerText() == answer; }

}  // namespace ChildrenAssessment
