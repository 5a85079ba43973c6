#pragma once

#include <string>
#include <vector>

#include "gameframework/game/game.h"
#include "games/spatial/lumbrel/pattern/board_transformation.h"
#include "games/spatial/lumbrel/pattern/dot_tracing.h"

class DotBoard;
class FloatingPoints;
class Instruction;
class Label;
class Picture;

/// Dot to Dot. The player redraws the lines of one board on another, which is turned or mirrored.
class Game_SpatialConnection_2 : public Game {
public:
    // Set in the scene
    /// In the light of the morning, of noon or of the evening.
    Ref<Picture> desk;
    /// Holds both boards.
    Ref<Object> g_gameObj;
    Ref<DotBoard> answerboard;
    Ref<DotBoard> playerboard;
    Ref<Picture> changeSign;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> g_scoreText;
    Ref<Label> g_comboText;
    Ref<Label> g_speedText;

    // The headband's assist, which the scene leaves off. Attention brings the player's board upright and near, and
    // relaxation adds points to every link.
    bool EEG_active = false;
    float EEG_attention = 0;
    float EEG_relaxation = 0;

    DotTracing tracing;
    bool takesStrokes = false;
    /// The running stroke has met a wrong dot since its last link, and its hint stays.
    bool strokeWentWrong = false;

    Event_Game gameType() const override { return Event_Game::GSCN; }

    // What a finger does on the player's board
    void CreateTmpLine(BoardDot dot);
    void CheckNearestDot(BoardDot dot);
    void DrawLineDrag();

    void AfterFrame() override;

private:
    /// What the level's scores need of a round.
    struct RoundResult {
        int matrixSize = 0;
        int lines = 0;
        int links = 0;
        int turns = 0;
        float tint = 0;
        int orientationDifficulty = 0;
        int completePercent = 0;
        float timeToComplete = 0;
        float scoreGame = 0;
        float scoreSpatial = 0;
    };

    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    void CountRound() override;

    void InitGame();
    void ShowTask();
    void ShowHowToDraw();
    void Answer(BoardDot dot, const DotTracing::Step& step);
    void ScoreLink(BoardDot dot, const DotTracing::Step& step);
    void ScoreWrongDot(BoardDot dot);
    /// A press from which no stroke can begin.
    void RefuseStart(BoardDot dot);
    void CrossOut(BoardDot dot);
    /// Shows the points at the dot, without the bonus.
    void UpdateScore(BoardDot dot, int points, int bonus = 0);
    Routine DelayedScore(Ref<Label> scoreText, std::string text, Vec2 place, float delay);
    void QueueRoundStart();
    void RoundIncrement();
    RoundResult StoreRoundBehaviourScore();
    std::vector<float> Difficulties() const;

    int gameRound = 1;
    int increment = 70;
    int decrement = 50;
    float c_colorPercent = 1;
    BoardTransformation transformation;
    float startRoundTime = 0;
    float middleOfBanner = 0;
    /// How far the assist has brought the board, from 0 to 1.
    float EEG_timer = 0;

    // Of the whole level
    int i_correctCount = 0;
    int i_wrongCount = 0;
    int totalCombos = 0;
    int totalSpeedBonus = 0;
    std::vector<RoundResult> results;
};
