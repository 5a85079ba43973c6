#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"
#include "games/memory/spinvora/machine/slot_reel.h"

class PlayCard;
struct TutorialStage;

/// A machine with one reel. The mascot spins it and puts the first symbol back, and the player the other two.
class Game_Spinvora_TutorialGame : public Game_Template_Tutorial {
public:
    /// By the beads, by the spin button, and by the tokens.
    static constexpr std::array<Vec2, 3> FlyTo = {Vec2(20, -110), Vec2(280, -110), Vec2(-20, -110)};
    /// The row of the reel that each option belongs to.
    static constexpr std::array ROW_OF_OPTION = {0, 2, 1};

    // Set in the scene. `sceneObj` is the machine.
    Ref<Label> TokenText, CostText;
    Ref<SlotReel> reel;
    std::array<SlotFrame, SlotBoard::ROWS> frames;
    std::array<Ref<PlayCard>, SlotBoard::ROWS> answers;
    Ref<OpacityGroup> FrameCanvas, AnswerCanvas, buttons;

    void ClickOption(int option);
    void ClickFrame(int row);

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ExplainTokens();
    Routine ChooseAndSpin();
    Routine PlaceOne();
    Routine Practise();
    Routine BlinkAmounts(int seconds);
    void Pick(int option);
    void Place(int option);

    bool playersTurn = false;
    /// −1 for none.
    int picked = -1;
    int tappedRow = -1;
};

void AddSpinvoraTutorial(const TutorialStage& stage);
