#pragma once

#include "assessment/children/exams/exam.h"

namespace ChildrenAssessment {

class DigitInputPanel;

/// An exam whose answers are typed.
class DigitExam : public Exam {
public:
    Ref<DigitInputPanel> digitInputPanel;
    /// What has to be typed, digit for digit.
    std::string answer;

protected:
    Routine AskForDigits(std::string question, std::string rightAnswer, Terms newTerms);
    /// The hand types the answer, and rests so long on each key.
    Routine DemonstrateAnswer(float restSeconds);

private:
    bool HasAnswer() const override;
    bool AnswerIsRight() const override;
};

}  // namespace ChildrenAssessment
