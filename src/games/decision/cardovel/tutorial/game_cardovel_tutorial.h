#pragma once

#include <array>
#include <vector>

#include "gameframework/tutorial/game_template_tutorial.h"

class AnswerMark;
class BlinkingRing;
class Game_Cardovel_Card;
struct TutorialStage;

/// The player clears a small pyramid, and then the mascot stores a card and uses it.
class Game_Cardovel_Tutorial : public Game_Template_Tutorial {
public:
    /// The pyramid from its apex, the pile in the order of drawing, and the cards of the second scene.
    enum Card { THREE, ACE, KING, SEVEN, EIGHT, QUEEN, TEN, FIVE, SIX, TO_STORE, STORED, PARTNER, CARD_COUNT };

    // Set in the scene. `sceneObj` has the pyramid, and `sceneObj2` the storage.
    std::array<Ref<Game_Cardovel_Card>, CARD_COUNT> cards;
    Ref<Object> pile;
    Ref<Object> slots;
    Ref<BlinkingRing> pileRing;
    Ref<BlinkingRing> slotsRing;
    Ref<AnswerMark> cross;

    void DrawPileClick();
    void Click(Card card);

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine Explain();
    Routine ClearPyramid();
    Routine ShowStorage();
    /// Waits until the player has tapped these two, and takes them away.
    Routine theLoop(Card a, Card b);
    /// The mascot goes to a card and taps it.
    Routine Visit(Card card, float seconds);
    void Uncover(Card card);
    void Remove(Card card);
    void MoveToSlot(Card card, int slot);

    bool b_clickable = false;
    int i_DrawPileClick = 0;
    std::vector<Card> tapped;
};

void AddCardovelTutorial(const TutorialStage& stage);
