#pragma once

#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"

class Label;
class Picture;

/// Name the ink of a colour word, or what the word says.
class Game_Twinvo_Stroop : public Game_Twinvo_Choice {
public:
    Game_Twinvo_Stroop() : Game_Twinvo_Choice(&TaskLoad::task_stroop) {}

    Ref<Picture> sheet;
    Ref<Label> MatchText;

    void Furnish() override;
    void AddEndTaskEvent() override;

private:
    void InitTask(int Difficulty) override;

    /// The answers are inked too.
    bool distractor = false;
};
