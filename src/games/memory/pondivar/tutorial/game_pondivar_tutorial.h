#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class Game_Pondivar_Duck;
class QuestionSign;
struct TutorialStage;

/// The mascot finds the duck that turned among four, and then the player among three.
class Game_Pondivar_Tutorial : public Game_Template_Tutorial {
public:
    /// Beside the duck that turns, beside the two others, and its post.
    static constexpr std::array<Vec2, 4> FlyTo = {Vec2(60, -60), Vec2(-280, 0), Vec2(-160, 190), Vec2(300, -200)};

    // Set in the scene. `sceneObj` is the demonstration's pond, and `sceneObj2` the player's.
    std::array<Ref<Game_Pondivar_Duck>, 4> Ducks1;
    std::array<Ref<Game_Pondivar_Duck>, 3> Ducks2;
    Ref<OpacityGroup> kindHint1, kindHint2;
    Ref<QuestionSign> questionSign;
    /// Covers the screen while a tap on it is waited for.
    Ref<Object> ClickTrigger;

    void Clicks(int duck) { tapped = duck; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowMemorising();
    Routine ShowFinding();
    Routine PlayersTurn();
    void BlinkWatchedDucks(int times);
    Routine Startle(std::vector<Ref<Game_Pondivar_Duck>> ducks);

    int tapped = -1;
};

void AddPondivarTutorial(const TutorialStage& stage);
