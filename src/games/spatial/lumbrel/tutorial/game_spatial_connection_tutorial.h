#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"
#include "games/spatial/lumbrel/pattern/dot_tracing.h"

class BlinkingRing;
class DotBoard;
struct TutorialStage;

/// The mascot redraws a line of two links on a turned board, and then the player another.
class Game_SpatialConnection_Tutorial : public Game_Template_Tutorial {
public:
    // Set in the scene. `sceneObj` holds both boards.
    Ref<DotBoard> topboard;
    Ref<DotBoard> bottomboard;
    std::array<Ref<BlinkingRing>, 2> rings;

    // What a finger does on the bottom board, and on the top one
    void Dot_Select(BoardDot dot);
    void Dot_OnDrag(BoardDot dot);
    void Dot_endDrag();
    void WrongBoard();

private:
    enum class State { Watching, Answering, Correct, Wrong, WrongBoard };

    void ReInit() override;
    Routine Tutorial() override;
    Routine ExplainBoards();
    Routine Demonstrate();
    Routine PlayersTurn();
    void Deal(const DotPattern::Line& line, int transformationKind);
    void Answer(BoardDot dot, const DotTracing::Step& step);
    /// Of the top board (0) or the bottom one (1).
    void PointOutSign(int board, int times);

    DotTracing tracing;
    State playerstate = State::Watching;
};

void AddLumbrelTutorial(const TutorialStage& stage);
