#pragma once

#include <string>
#include <vector>

#include "gameframework/game/game.h"
#include "games/memory/tilvane/board/tile_dealer.h"

class Animator;
class FloatingPoints;
class Game_Tilvane_Tile;
class Instruction;
class OpacityGroup;
class Picture;
class Timer;

/// Tile Pairs. Each round deals a layered board whose symbols fade; the player then takes off equal pairs from memory.
/// A wrong pair costs points and shows the board again, and high attention makes the symbols fade more slowly.
class Game_Tilvane : public Game {
public:
    // Set in the scene
    int levelMaxRound = 5;
    std::vector<std::string> tileSymbol;
    Ref<Object> board;
    Ref<Object> blankTile;
    /// The bar that runs down with a fade.
    Ref<Timer> timer;
    /// Up while symbols are showing. It holds the bar and the hand.
    Ref<OpacityGroup> darkenEffect;
    Ref<OpacityGroup> waitHand;
    /// Ends the fade for whoever has seen enough.
    Ref<Object> readyButton;
    Ref<OpacityGroup> attentionEffect;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> scoreTextScript;
    /// They "Swing" for a cleared pair.
    std::vector<Ref<Animator>> lanterns;

    /// The present board's tiles by their index.
    std::vector<Ref<Game_Tilvane_Tile>> gamePieces;
    /// How much is left of the fade of the whole board, and of that of the tiles just freed, from 1 to 0.
    float tileAlpha = 1;
    float tileAlphaUncovered = 0;
    /// No round is running.
    bool gameOver = true;

    Event_Game gameType() const override { return Event_Game::GTLV; }
    int MAX_ROUND() const override { return levelMaxRound; }

    /// Meanwhile taps are refused.
    bool SymbolsAreShowing() const { return tileAlpha > 0 || tileAlphaUncovered > 0; }
    /// Answers such a tap.
    void EarlyClick();
    /// Ends both fades at once.
    void SkipTimer() { tileAlpha = tileAlphaUncovered = 0; }
    /// Judges a tap on a free tile.
    void RemoveTile(Ref<Game_Tilvane_Tile> tile);

    void EveryFrame() override;

protected:
    void PrepareLevel() override { InitWeightageVariables(MAX_ROUND()); }
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    void CountRound() override;

private:
    // Rounds
    Routine PlayRound();
    void LevelInit();
    void AssignDifficulty();
    void BeginShowPhase();
    void QueueRoundEnd();
    void LevelUpdate();

    // The board
    void InitBoard();
    void ShowBoardSymbols(bool show);
    int CheckTotalTile() const;
    int CheckAvailTile() const;

    // Fading
    void FadeStep();
    bool IsAttentive();
    void ShowAttention(bool attentive);
    void ShowFade(float share);
    void ShowHint(const std::string& key, float alpha = 1);
    std::string MemoriseHint() const;
    void TileUncovered();
    Routine FlashHand();

    // Taps
    void SelectFirst(Ref<Game_Tilvane_Tile> tile);
    void FlipBack(Ref<Game_Tilvane_Tile> tile);
    void Match(Ref<Game_Tilvane_Tile> first, Ref<Game_Tilvane_Tile> second);
    void Mismatch(Ref<Game_Tilvane_Tile> first, Ref<Game_Tilvane_Tile> second);
    void TakeOff(Ref<Game_Tilvane_Tile> tile);
    /// Counts a match.
    void AddToCounter();
    void Award(int points, Ref<Game_Tilvane_Tile> tile);

    // Scores
    void InitWeightageVariables(int arraySize);
    void StoreRoundBehaviourScore(int round);
    float Difficulty() const;
    float PairAccuracy() const;

    // From the level table
    TileDealer dealer;
    bool rotateBoard = false;
    float fadeDuration = 0;
    float fadeDuration2 = 0;
    float fadeDuration3 = 0;
    int increment = 0;
    int decrement = 0;

    // The round
    int gameRound = 1;
    int maxNumberLayer = 0;
    float startRoundTime = 0;
    /// During the present fade.
    bool tappedEarly = false;
    Ref<Game_Tilvane_Tile> firstTile;
    /// The game clock when it was selected.
    float f_secondClickDuration = 0;
    int i_correctPerRound = 0;
    int i_wrongPerRound = 0;
    /// Double flips, and the free tiles at each match, summed.
    int totalClick = 0;
    int totalAvailClick = 0;

    // The level
    bool sessionOver = false;
    int i_correctCount = 0;
    int i_wrongCount = 0;
    int doubleFlip = 0;
    int totalAvailClickPerLevel = 0;
    /// The pairs dealt, and the rounds begun, whether their boards were turned or not.
    int i_totalTilesPerLevel = 0;
    int i_totalOrientationChange = 0;
    std::vector<float> responseTimePerRound;
    std::vector<float> rd_scoreMemory;

    /// The headband's latest value, and the game clock when it came.
    float heldAttention = 0;
    float heldSince = 0;
};
