#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class AnswerMark;
class BlinkingRing;
class Game_Tallivo_Button;
struct TutorialStage;

/// Two pairs to learn. The mascot puts the first number back, and the player the second.
class Game_Tallivo_Tutorial : public Game_Template_Tutorial {
public:
    static constexpr Vec2 SIDE_POST{236, -129};
    /// The digits of the two pairs, and those to choose from.
    static constexpr std::array PAIRS = {4, 7};
    static constexpr std::array CHOICES = {2, 4, 7, 9};

    // Set in the scene. `sceneObj` is what is learnt, and `sceneObj2` what is restored.
    Ref<OpacityGroup> pairsObj;
    std::array<Ref<Game_Tallivo_Button>, PAIRS.size()> blanks;
    std::array<Ref<Game_Tallivo_Button>, CHOICES.size()> choices;
    /// Holds the choices.
    Ref<Object> choiceRow;
    Ref<AnswerMark> mark;
    /// Blinks round what the player is to tap.
    Ref<BlinkingRing> ring;

    void Select(int choice);
    /// A tap on the second gap.
    void BlankObj();

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowMemorising();
    Routine ShowRestoring();
    Routine PlayersTurn();
    Routine TapThere(Vec2 place, float wayTime);
    void Highlight(int choice);
    void Fill(int blank, int choice);
    /// Those that are left move together.
    void LineUpChoices();

    bool playersTurn = false;
    /// −1 for none.
    int selected = -1;
};

void AddTallivoTutorial(const TutorialStage& stage);
