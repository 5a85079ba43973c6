#pragma once

#include <array>

#include "engine/core/component.h"

/// The button of one task in the list of training tasks.
class TrainingElementButton : public Component {
public:
    /// By tracking id.
    static inline std::array<bool, 5> b_isCompleted{};

    int trainingTrackingID = 0;

    bool IsCompleted() const { return b_isCompleted.at(trainingTrackingID); }
};
