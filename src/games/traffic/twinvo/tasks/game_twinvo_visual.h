#pragma once

#include "games/traffic/twinvo/rules/odd_one_out.h"
#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"

/// Find the shape that is unlike all the others.
class Game_Twinvo_Visual : public Game_Twinvo_Choice {
public:
    Game_Twinvo_Visual() : Game_Twinvo_Choice(&TaskLoad::task_visual) {}

    void Furnish() override;
    void AddEndTaskEvent() override;
    /// Follows the panel's width.
    void AfterFrame() override;

private:
    void InitTask(int Difficulty) override;

    Ref<Object> board;
    OddShapes deal;
};
