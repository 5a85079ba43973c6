#pragma once

#include "assessment/children/exams/digit_exam.h"

namespace ChildrenAssessment {

/// Numbers appear one after another, and have to be typed in order of size; or only the biggest or the smallest.
class ExhaustiveSerialProcessing : public DigitExam {
public:
    enum Mode { Ascending, Descending, Find_Biggest, Find_Smallest };
    enum Column { COUNT = 1, MODE, NUMBER_FROM, NUMBER_BELOW, POINTS, ANSWER_TIME };

    struct Question {
        /// All different, in the order in which they are shown.
        std::vector<int> digitsToArrange;
        Mode mode;

        std::string Answer() const;
    };

    static void Check(TableRow& row);
    static Question GenerateRandomQuestion(const TableRow& row);

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    std::string WholeTask() const override;
    Routine Pose(Question question, Terms newTerms);
};

}  // namespace ChildrenAssessment
