#pragma once

#include <array>

#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

/// Keep track of the pearl while three shells trade places.
class Game_Twinvo_Shell : public Game_Twinvo_Task {
public:
    static constexpr float SHELL_SPACING = 175, SHELL_UP_HEIGHT = 100, SHELL_DOWN_HEIGHT = -50, BALL_HEIGHT = -70;

    Game_Twinvo_Shell() : Game_Twinvo_Task(&TaskLoad::task_shell) {}

    /// From left to right: they look alike, so each comes home to its own place after a swap.
    std::array<Ref<Object>, 3> Shells;
    Ref<Object> Ball;
    /// The place under which the pearl lies.
    int Answer = 1;
    /// The swaps are over, and no shell has been tapped yet.
    bool takesAnswer = false;

    void Furnish() override;
    void AddEndTaskEvent() override;
    Routine OnShellClick(int Index);

private:
    void InitTask(int Difficulty) override;
    Routine BeginTask();
    Routine Shuffle();
    /// Fills the pause after the last swap, in which they take no tap yet.
    Routine SwayToRest();
    Seconds MoveShell(int index, float height);

    /// Seconds for a swap.
    float ShuffleSpeed = 1;
    int Rotations = 1;
};
