/*
 * Lets a fixed number of choices be selected; opening and clicking end in ShowCount, which renews
 * the counter and enables the submit button only at the wanted number.
 */
#include "assessment/adult/questions/multiple_choice.h"

#include "assessment/adult/choice_look.h"
#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "shell/localization/localized.h"

void MultipleChoice::Open(int wantedCount) {
    wanted = wantedCount;
    confirmed = false;
    for (const auto& choice : choices) choice->SetSelected(false);
    ShowCount();
}

void MultipleChoice::ClickAns(int index) {
    if (confirmed) return;
    // A selected choice is cleared even when all are taken; another is added only while there is
    // room. With 2 of 2 selected, a third stays off.
    choices[index]->SetSelected(!choices[index]->IsSelected() && !IsFull());
    ShowCount();
}

bool MultipleChoice::Confirm() { return confirmed = IsFull(); }

std::vector<int> MultipleChoice::Selected() const {
    std::vector<int> selected;
    for (int i = 0; i < std::ssize(choices); ++i) {
        if (choices[i]->IsSelected()) selected.push_back(i);
    }
    return selected;
}

void MultipleChoice::ShowCount() {
    counter->text = Localized("Question_Selected", std::to_string(Selected().size()), std::to_string(wanted));
    submitButton->interactable = IsFull();
}
