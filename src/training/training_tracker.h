#pragma once

#include "engine/core/component.h"

/// Knows whether the game that is played belongs to a training session.
class TrainingTracker : public Component {
public:
    static inline Ref<TrainingTracker> instance;
    /// The end of the training game is confirmed.
    static inline bool gameCompleteBoolConfirmed = false;

    bool trainingOnGoing = false;
    bool gameComplete = false;

    void WhenCreated() override {
        if (instance) return object->Destroy();
        instance = this;
        object->KeepAcrossScenes();
    }
};
