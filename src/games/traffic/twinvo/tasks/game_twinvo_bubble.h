#pragma once

#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

class Picture;

/// Pop every bubble before it reaches the top.
class Game_Twinvo_Bubble : public Game_Twinvo_Task {
public:
    Game_Twinvo_Bubble() : Game_Twinvo_Task(&TaskLoad::task_bubble) {}

    /// The highest first. Each hangs by its top edge above the panel's foot, and has its picture as its child.
    std::vector<Ref<Object>> Bubbles;

    void Furnish() override;
    void AddEndTaskEvent() override;
    Routine OnButtonClick(Ref<Object> bubble);

private:
    void InitTask(int Difficulty) override;
    Routine SpawnBubbles();
    /// Lets a thin stream rise where a bubble is about to come, so that the player can plan for both cards.
    Routine Foretell(Anchors place);
    Routine FloatBubbles();

    Ref<Object> bubbleTemplate;
    /// A ring for each bubble, filled when one is popped.
    std::vector<Ref<Picture>> tally;
    int NumBubblesStart = 0;
    int poppedBubbles = 0;
};
