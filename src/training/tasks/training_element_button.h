#pragma once

#include <array>

#include "engine/core/component.h"

/// The button of one task of a training set.
class TrainingElementButton : public Component {
public:
    /// By tracking id.
    static inline std::array<bool, 5> b_isCompleted{};

    /// The mark of a completed task, and what asks whether to play it once more.
    Ref<Object> completedObj;
    Ref<Object> ConfirmationPopup;
    int trainingStatusID = 0;
    int trainingTrackingID = 0;

    bool IsCompleted() const { return b_isCompleted.at(trainingTrackingID); }
    /// Chooses the task, so that the next level counts for it.
    void OnClick();

    void WhenShown() override;
};
