/*
 * Keeps a selection of several tiles, in which a second tap takes back the first, and arranges the
 * tiles in rows of four by bringing them to the front one after another.
 */
#include "assessment/children/exams/recall_exam.h"

#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/tap_anim_controller.h"

namespace ChildrenAssessment {

void RecallExam::ClickAnswer(int index) {
    std::set<int> selection = enabledChoices;
    if (!selection.erase(index)) selection.insert(index);
    Select(selection);
}

void RecallExam::LayOut(const std::vector<int>& indexes) {
    const int count = std::ssize(indexes);
    for (int place = 0; place < count; ++place) {
        // Six tiles bring in the blank before place 4, ahead of the last two. With eight, place 8
        // is not reached and the blank is switched off.
        if (place == count - count % COLUMNS) blankChoice->BringToFront();
        choices.at(indexes[place])->object->BringToFront();
    }
    blankChoice->SetActive(count % COLUMNS != 0);
    ShowChoices(count);
}

void RecallExam::MarkMistakes() {
    // Has to run before the selection is cleared below.
    for (int index : enabledChoices) {
        if (!correctChoices.contains(index)) choices[index]->Mark(false);
    }
    exampleSubText->Show();
    Select({});
}

void RecallExam::PointAt(int index) {
    fingerTapAnimator->ShowTapAnim(choices.at(index)->object);
    choices.at(index)->Mark(true);
}

}  // namespace ChildrenAssessment
