#pragma once

#include <string>

#include "engine/core/component.h"

class ScorePanel;

/// The level that the two halves of a state-driven game share. Its fields mean what those of `Game` mean, and are kept
/// apart from them.
class Game2 : public Component {
public:
    static inline int gameID = 0;
    static inline bool b_continue = false;
    static inline int c_gameID = 0;
    static inline int c_score = 0;
    static inline int level = 1;
    static inline int maxlevel = 1;
    static inline int startlevel = 1;
    static inline bool b_restart = false;
    static inline bool b_levelUp = false;
    static inline float c_startTime = 0;

    Ref<Object> ingameInstruction;
    std::string weightageAsset;
    Ref<ScorePanel> myscorePanel;

    static std::string GetTimezone();
    static void KvtxPrint(const std::string& message);
    /// Goes back to `startlevel` if a restart was asked for, and else makes `level` the one to go back to.
    static void RestartGameLevel();
    static float SecondsPlayed();
};
