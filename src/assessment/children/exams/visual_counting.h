#pragma once

#include "assessment/children/exams/digit_exam.h"

namespace ChildrenAssessment {

/// Three pictures appear one after another, and those of one kind have to be counted.
class VisualCounting : public DigitExam {
public:
    enum Column { POINTS = 3, ANSWER_TIME };

    struct Visual {
        std::string image;
        /// The ends of the keys of its names.
        std::string singular;
        std::string plural;
    };

    /// At least three.
    std::vector<Visual> visuals;

    static void Check(TableRow& row) { row.Clamp(ANSWER_TIME, 1, 600); }

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
};

}  // namespace ChildrenAssessment
