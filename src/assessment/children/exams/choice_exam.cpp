/*
 * Keeps the look of the answer tiles in step with the set of selected indexes, which is what gets
 * compared with the right answer.
 */
#include "assessment/children/exams/choice_exam.h"

#include "assessment/children/widgets/choice_button.h"

namespace ChildrenAssessment {

void ChoiceExam::ShowChoices(int count) {
    for (int i = 0; i < std::ssize(choices); ++i) choices[i]->object->SetActive(i < count);
    // The empty set also drops what was selected for the previous question.
    Select({});
}

void ChoiceExam::Select(const std::set<int>& indexes) {
    enabledChoices = indexes;
    for (int i = 0; i < std::ssize(choices); ++i) choices[i]->SetSelected(indexes.contains(i));
}

}  // namespace ChildrenAssessment
