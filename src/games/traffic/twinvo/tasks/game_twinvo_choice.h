#pragma once

#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

class TaskKey;

/// The base of the tasks in which one tap on one of several keys decides.
class Game_Twinvo_Choice : public Game_Twinvo_Task {
public:
    /// Those that a deal does not need are hidden.
    std::vector<Ref<TaskKey>> keys;
    int Answer = 0;

    void OnButtonClick(int index);

protected:
    using Game_Twinvo_Task::Game_Twinvo_Task;

    void AddKey(Ref<Object> parent, float fontSize, const Placement& placement);
    /// Three side by side in the card's lower half.
    void AddThreeKeys(float fontSize);
};
