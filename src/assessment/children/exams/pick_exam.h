#pragma once

#include "assessment/children/exams/choice_exam.h"

namespace ChildrenAssessment {

/// An exam in which one of a row of pictures is right.
class PickExam : public ChoiceExam {
public:
    PickExam() { lingerTime = 0.4f; }

    void ClickAnswer(int index) override { Select({index}); }

protected:
    /// Offers the first `count` pictures in any order; the very first is the right one.
    Routine AskForPick(std::string question, std::vector<std::string> pictures, int count, Terms newTerms);
    /// The hand picks the right one, which stays in view so long.
    Seconds DemonstratePick(float seconds);
};

}  // namespace ChildrenAssessment
