#pragma once

#include <deque>

#include "gameframework/tutorial/game_template_tutorial.h"
#include "games/memory/platora/belt/plate_belt.h"

class AnswerMark;
class BlinkingRing;
class Conveyor;
struct TutorialStage;

/// Five plates on a short belt. The mascot names the first, and the player the second.
class Game_Platora_Tutorial : public Game_Template_Tutorial {
public:
    static constexpr Vec2 SIDE_POST{236, -129};

    // Set in the scene. `sceneObj` holds the belt and the buttons.
    Ref<Conveyor> conveyor;
    Ref<AnswerMark> mark;
    /// Holds the two buttons, round which the ring blinks when it is the player's turn.
    Ref<Object> answers;
    Ref<BlinkingRing> ring;

    void ClickFirstPlatora() { b_clickWrong = true; }
    void ClickSecondPlatora() { b_clickCorrect = true; }

    void EveryFrame() override;

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine Demonstrate();
    /// Takes the front plate off, hides the next and lets it come.
    Routine Serve();
    /// The belt runs until the front plate has come that far.
    Routine RunTo(float position);

    std::deque<Plate> plates;
    bool b_clickCorrect = false;
    bool b_clickWrong = false;
};

void AddPlatoraTutorial(const TutorialStage& stage);
