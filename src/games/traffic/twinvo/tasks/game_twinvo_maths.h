/*
 * Declares the sum task, which adds only the question and its recorded level to the choice base.
 */
#pragma once

#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"

class Label;

/// Pick the result of a sum.
class Game_Twinvo_Maths : public Game_Twinvo_Choice {
public:
    Game_Twinvo_Maths() : Game_Twinvo_Choice(&TaskLoad::task_math) {}

    Ref<Label> QuestionText;

    void Furnish() override;
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;

    // Set by each deal and kept for AddEndTaskEvent.
    int difficultyLvl = 1;
};
