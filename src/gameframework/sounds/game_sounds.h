#pragma once

/// The clips that mean the same in every game.
struct GameSounds {
    static constexpr const char* RIGHT = "gameframework/sounds/right.wav";
    static constexpr const char* WRONG = "gameframework/sounds/wrong.wav";
    /// A touch that is neither right nor wrong yet.
    static constexpr const char* TICK = "gameframework/sounds/tick.wav";
    static constexpr const char* COUNTDOWN = "gameframework/sounds/countdown.wav";
    static constexpr const char* GAME_OVER = "gameframework/sounds/game_over.wav";
    static constexpr const char* LEVEL_PASSED = "gameframework/sounds/level_passed.wav";

    static constexpr const char* Answer(bool right) { return right ? RIGHT : WRONG; }
};
