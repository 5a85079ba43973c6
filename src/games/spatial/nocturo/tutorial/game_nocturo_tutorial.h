#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class AnswerTiles;
class BlinkingRing;
struct TutorialStage;

/// The mascot learns a sky of two stars and taps their places. The player counts its shooting stars, and finds its
/// planet.
class Game_Nocturo_Tutorial : public Game_Template_Tutorial {
public:
    static constexpr Vec2 POST{350, -220};

    // Set in the scene. `sceneObj` is the night, which holds the rest.
    Ref<OpacityGroup> stars;
    std::array<Ref<Object>, 2> Stars;
    Ref<OpacityGroup> planet;
    Ref<Object> shootingStar;
    Ref<AnswerTiles> Words;
    Ref<AnswerTiles> Planets;
    std::array<Ref<BlinkingRing>, 2> rings;

    void Clicks(int tile) { tapped = tile; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowTheSky();
    Routine TapTheStars();
    Routine AskForTheCount();
    Routine AskForThePlanet();

    /// Each flight has its own way.
    Routine MoveShootingStars(int flight);
    /// Waits for a tap on a tile, and marks it.
    Routine TakeAnswer(Ref<AnswerTiles> answers, int rightTile);

    int tapped = -1;
    bool wasRight = false;
};

void AddNocturoTutorial(const TutorialStage& stage);
