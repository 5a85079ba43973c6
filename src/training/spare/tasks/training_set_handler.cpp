/*
 * Whenever it is shown, counts the completed tasks of one set in the shared Training and puts
 * their share into a text and a picture's fill.
 */
#include "training/spare/tasks/training_set_handler.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/math/maths.h"
#include "shell/localization/localized.h"
#include "training/training.h"

void TrainingSetHandler::WhenShown() {
    const auto& tasks = Training::instance->trainingStatus.at(trainingStatusID).completed;
    const auto done = std::ranges::count_if(tasks, [](const auto& task) { return task->m_Data; });
    // Cut to a whole number: 2 of 3 tasks give 66, and the picture fills to 0.66.
    const int percent = Truncate(Ratio(static_cast<float>(100 * done), static_cast<float>(tasks.size())));
    completeText->text = Localized("Training_Completed", std::to_string(percent));
    progressImage->fillAmount = static_cast<float>(percent) / 100;
}
