/*
 * Spreads the pictures over the tiles at random, notes which tile got the right one, and waits for
 * the answer. The demonstration selects that same tile, so a question has to come before it.
 */
#include "assessment/children/exams/pick_exam.h"

#include <algorithm>

#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/tap_anim_controller.h"
#include "engine/core/chance.h"

namespace ChildrenAssessment {

Routine PickExam::AskForPick(std::string question, std::vector<std::string> pictures, int count, Terms newTerms) {
    // The list is cut before it is mixed, so the right picture, number 0, is among those offered.
    // An order of {2, 0, 1} puts it on tile 1, and the right choice becomes {1}.
    const std::vector<int> order = Chance::Order(std::min<int>(count, std::ssize(pictures)));
    for (int i = 0; i < std::ssize(order); ++i) {
        choices.at(i)->Offer(pictures[order[i]], "");
        if (order[i] == 0) correctChoices = {i};
    }
    ShowChoices(std::ssize(order));
    Run asking = StartRoutine(Ask(question, newTerms));
    co_await asking;
}

Seconds PickExam::DemonstratePick(float seconds) {
    exampleSubText->Show();
    Select(correctChoices);
    const Ref<ChoiceButton> right = choices.at(*correctChoices.begin());
    right->Mark(true);
    fingerTapAnimator->ShowTapAnim(right->object);
    return Seconds(seconds);
}

}  // namespace ChildrenAssessment
