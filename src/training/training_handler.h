#pragma once

/// What the list of training tasks is told by the main menu.
struct TrainingHandler {
    /// The index (id − 1) of the game that was tapped last.
    static inline int i_GAME_ID = 0;
};
