#pragma once

#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"

/// Find the word that does not belong with the others.
class Game_Twinvo_Semantic : public Game_Twinvo_Choice {
public:
    Game_Twinvo_Semantic() : Game_Twinvo_Choice(&TaskLoad::task_semantic) {}

    void Furnish() override;
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;
    /// Any one word gets an ink of its own.
    void InkWords();

    int NumWords = 0;
    bool inked = false;
};
