#pragma once

#include "assessment/children/exams/digit_exam.h"

namespace ChildrenAssessment {

/// Numbers and letters appear one after another, and one of them, or all of one kind, have to be counted.
class Counting : public DigitExam {
public:
    enum CountMode {
        Remember_Number,
        Remember_Letter,
        Remember_Mixed_Number,
        Remember_Mixed_Letter,
        Count_Numbers,
        Count_Letters
    };

    /// No upper bound is ever drawn.
    enum Column {
        MODE = 1,
        /// How often the sought item is shown, up to `SHOWN_BELOW`.
        SHOWN_FROM,
        /// How many items there are in the modes that seek one.
        NUMBERS,
        LETTERS,
        NUMBER_FROM,
        NUMBER_BELOW,
        /// How many there are of each kind in the modes that count a kind.
        NUMBERS_FROM,
        NUMBERS_BELOW,
        LETTERS_FROM,
        LETTERS_BELOW,
        SHOWN_BELOW,
        POINTS,
        ANSWER_TIME,
    };

    struct Question {
        CountMode countMode;
        std::vector<std::string> thingsToShow;
        int correctAns;
        /// Empty where a whole kind is counted.
        std::string sought;
    };

    static void Check(TableRow& row);
    static Question GenerateRandomQuestion(const TableRow& row);

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    Routine Pose(Question question, Terms newTerms);
};

}  // namespace ChildrenAssessment
