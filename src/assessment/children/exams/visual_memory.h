#pragma once

#include "assessment/children/exams/recall_exam.h"

namespace ChildrenAssessment {

/// Pictures appear one after another, and have to be found again among others.
class VisualMemory : public RecallExam {
public:
    enum Column { TO_REMEMBER = 1, CHOICES, POINTS, ANSWER_TIME };

    /// At least `MOST_CHOICES` pictures. The first is the example's.
    std::vector<std::string> visualsList;

    static void Check(TableRow& row);

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    /// The first `toRemember` of the pictures are shown, and the first `choiceCount` offered.
    Routine Pose(std::vector<std::string> pictures, int toRemember, int choiceCount, Terms newTerms);
};

}  // namespace ChildrenAssessment
