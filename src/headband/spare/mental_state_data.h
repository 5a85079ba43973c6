#pragma once

#include <string>

/// The mental-state text of one level of a game.
struct MentalStateData {
    int gameId = 0;
    int level = 0;
    std::string eegData;

    std::string ToString() const {
        return "[MentalStateData: GameID=" + std::to_string(gameId) + ", Level=" + std::to_string(level) +
               "/nEEGData:" + eegData + "]";
    }
};
