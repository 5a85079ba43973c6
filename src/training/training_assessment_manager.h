#pragma once

/// What the training hub is told by those who open it.
struct TrainingAssessmentManager {
    /// The hub is opened on return from a game.
    static inline bool initFromGame = false;
};
