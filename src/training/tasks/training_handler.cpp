/*
 * Lists the training sets as buttons copied from a template and filters them by the components
 * that they train. The buttons are made once, at the start; after that, filtering merely switches
 * them on and off. The toggles' state lies in the shared Training, which is kept across scenes, so
 * a new list starts with the filters as they were left.
 */
#include "training/tasks/training_handler.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "training/tasks/training_element.h"
#include "training/training.h"

void TrainingHandler::WhenStarted() {
    for (int index = 0; TrainingSet& set : trainingset) {
        set.button = Copy(trainingBtnTemplate);
        const auto element = set.button->Get<TrainingElement>();
        // The index leads ButtonClick from the tapped button back to its set, so `trainingset`
        // must keep its order afterwards.
        element->index = index++;
        set.button->Get<Button>()->clicked += {this, &TrainingHandler::ButtonClick, element};
        set.button->FindBelow("TrainingIcon")->Get<Picture>()->image = set.icon;
        set.button->FindBelow("Title")->Get<Label>()->text = set.title;
        set.button->FindBelow("Text")->Get<Label>()->text = set.description;
        set.button->FindBelow("lockTxt")->Get<Label>()->text = set.requirement;
        set.button->FindBelow("TrainingLock")->SetActive(set.b_lock);
    }
    // Needs every set's button, so it cannot run before the loop has ended.
    ApplyFilters();
}

void TrainingHandler::ButtonClick(Ref<TrainingElement> tmp) {
    trainingset.at(tmp->index).trainingDetail->Show();
    mainTrainingPanel->Hide();
}

void TrainingHandler::FilterTask(int filterTaskIndex) {
    bool& isOn = Training::instance->filter.at(filterTaskIndex);
    isOn = !isOn;
    ApplyFilters();
}

void TrainingHandler::ApplyFilters() {
    const auto& filter = Training::instance->filter;
    for (size_t i = 0; i < toggles.size(); ++i) {
        toggles[i].bg->color = color[filter[i] ? 0 : 1];
        toggles[i].icon->color = toggles[i].text->color = color[filter[i] ? 1 : 0];
    }
    const auto isOn = [&](TarvelComponent component) { return filter.at(static_cast<size_t>(component)); };
    for (const TrainingSet& set : trainingset) set.button->SetActive(std::ranges::any_of(set.components, isOn));
    // Reads the states that the line above has just set. With all toggles off no set is listed,
    // and the scroll view goes too.
    scrollView->SetActive(std::ranges::any_of(trainingset, [](const auto& set) { return set.button->IsActive(); }));
}
