#pragma once

#include <vector>

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/spatial/nocturo/rules/sky_recall.h"

class AnswerTiles;
class FloatingPoints;
class Instruction;
class Label;
class Picture;
class StarField;

/// Night Sky. The player learns where the stars of one kind stand, and taps their places in the dark. Then come the
/// planets that were there, and the number of shooting stars.
class Game_Nocturo : public Game {
public:
    enum class Phase { None, Showing, GuessingStars, GuessingPlanet, GuessingShooting };

    // Set in the scene
    Ref<StarField> field;
    Ref<Instruction> guessText;
    /// The panel: what is asked for, and how many.
    Ref<Object> guessPanel;
    Ref<Picture> GuessIcon;
    Ref<Label> guessNum;
    /// Says what is counted.
    Ref<Label> guessCaption;
    /// What else is to be remembered.
    Ref<Object> alsoPlanets;
    Ref<Object> alsoShootingStars;
    Ref<Object> doneButton;
    Ref<AnswerTiles> GuessPlanet;
    Ref<AnswerTiles> GuessShootingStars;
    Ref<FloatingPoints> mScoreText;
    /// The huts on the hills. Each faultless round lights one.
    std::vector<Ref<Object>> village;

    Phase phase = Phase::None;
    /// The last is the present one.
    std::vector<SkyRecall> rounds;

    Event_Game gameType() const override { return Event_Game::GNCT; }

    void DoneButton();
    void OnClick(const Pointer& pointer);
    void OnPlanetClick(int kind);
    void OnShootingStarsClick(int index);

    void EveryFrame() override;

private:
    static constexpr float ANSWER_SHOW_TIME = 2;

    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    Routine GameOverBanner() override;
    void CountRound() override;

    // The round: game_nocturo.cpp

    TableRow LevelUpdate(int gameRound);
    /// What is to be remembered first. It may be read while the round is announced.
    void ShowTask(const TableRow& row);
    Routine Memorise(TableRow row);
    Routine FadeOut(float displaySec);
    Routine MoveShootingStars(float interval);
    /// With a headband, high attention hides the other kinds and holds the planets.
    bool IsAttentive() const;
    Routine RecallStars();
    Routine RecallPlanets();
    Routine RecallShootingStars();
    /// Opens a phase of so many answers.
    void Ask(Phase which, const char* key, int answers);

    // The answers: game_nocturo_answers.cpp

    /// Counts one, and ends the phase with its last.
    void CountAnswer(bool right);
    void Earn(int points, Vec3 place);
    void ShowProgress();

    // The scores: game_nocturo_scores.cpp

    void StoreRoundBehaviourScore();

    int increment = 70;
    int TotalNumStars = 0;
    int answersAsked = 0;
    int answersGiven = 0;
    int c_correct = 0;
    int c_wrong = 0;
    /// Rounds that were played to their end without an answer that earned nothing.
    int c_correctRound = 0;
    float startRoundTime = 0;

    bool enableEEG = false;
    float EEG_attention = 0;
    /// Of the kinds that are not asked for.
    float showAlpha = 1;
};
