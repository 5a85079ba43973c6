/*
 * Shows the mark of a completed task, and on a tap passes both ids to the shared Training before
 * asking for confirmation if the task was completed already.
 */
#include "training/tasks/training_element_button.h"

#include "training/training.h"

void TrainingElementButton::WhenShown() {
    if (!Training::instance) return;
    const TrainingStatus& set = Training::instance->trainingStatus.at(trainingStatusID);
    b_isCompleted.at(trainingTrackingID) = set.completed.at(trainingTrackingID)->m_Data;
    if (IsCompleted()) completedObj->Show();
}

void TrainingElementButton::OnClick() {
    Training::instance->SetStatusID(trainingStatusID);
    Training::instance->SetTrackingID(trainingTrackingID);
    if (IsCompleted()) ConfirmationPopup->Show();
}
