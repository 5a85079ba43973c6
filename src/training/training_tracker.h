#pragma once

#include "engine/core/component.h"

/// Knows whether the game that is played belongs to a training session.
class TrainingTracker : public Component {
public:
    static inline Ref<TrainingTracker> instance;
    /// The end of the training game is confirmed.
    static inline bool gameCompleteBoolConfirmed = false;
    /// The game is played so many levels below the highest that is open.
    static inline int currentGameLevelTraining = 0;

    bool trainingOnGoing = false;
    bool gameComplete = false;
    /// The record of the last play is still being written.
    bool isSyncing = false;
    /// The brain score that a play needs to pass, and the one that the last play had.
    int trainingBrainUnlockScore = 0;
    float resultBrainScore = 0;

    /// Takes in a play's result. Once the game has been passed, a replay counts for nothing.
    void IterateToNextGameLevel(bool passed);
    /// Gives the game up and loads "main", which opens the training hub.
    void BackToTrainingScreen();

    void WhenCreated() override {
        if (instance) return object->Destroy();
        instance = this;
        object->KeepAcrossScenes();
    }
};
