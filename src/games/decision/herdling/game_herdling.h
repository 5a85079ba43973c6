#pragma once

#include <vector>

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/decision/herdling/rules/herdling_level.h"

class AnswerMark;
class Button;
class FloatingPoints;
class Game_Herdling_ButtonIndex;
class Game_Herdling_PoolManager;
class Instruction;
class Label;
class Rosettes;
class Timer;

/// Farm Watch. The herd on the meadow vanishes for a moment and comes back changed: the player taps the animals that
/// are new, the two that have swapped places, or the spot where one is hiding.
class Game_Herdling : public Game {
public:
    enum SubGameState { SpawnPerRound, SwapPerRound, HidePerRound };

    // Set in the scene
    Ref<Game_Herdling_PoolManager> field;
    Ref<Instruction> GameTypeInfoText;
    Ref<Timer> topUITimer;
    Ref<Button> hintButton;
    Ref<Label> hintCountText;
    /// Covers the field while a whole herd is changed.
    Ref<Object> Distraction;
    /// The kinds that are looked for, where each herd has one animal of its kind.
    Ref<Object> iconTemplate;
    Ref<AnswerMark> mark;
    Ref<Rosettes> rosettes;
    Ref<FloatingPoints> points;

    HerdlingLevel rules;
    SubGameState currentSubState = SpawnPerRound;
    /// What is to be tapped; empty but during the search.
    std::vector<int> sought;

    Event_Game gameType() const override { return Event_Game::HRDL; }
    int MAX_ROUND() const override { return rules.numberOfRounds; }

    void OnClickCheck(Ref<Game_Herdling_ButtonIndex> animal);
    /// A press that met no animal.
    void OnMiss(const Pointer& pointer);
    void GetHint();

private:
    using Animal = Ref<Game_Herdling_ButtonIndex>;

    /// Seconds without a tap that end a search for the one animal of its kind.
    static constexpr float NoInputTimeLimit = 15;

    /// How a round went.
    struct RoundRecord {
        int wrongTaps = 0;
        /// Taps beside the hidden animal on an untimed level: shown as wrong taps, but not in the memory score.
        int misses = 0;
        bool lost = false;
        /// When it was solved.
        float timeLeft = 0;

        int ClickCounter() const { return lost ? -1 : wrongTaps; }
    };

    /// What the level's result is worked out from.
    struct LevelFigures {
        /// The new ones, and one for each round with a swap or a hidden animal.
        int animals = 0;
        int taps = 0;
        /// The rounds with a wrong tap.
        int lvl_WrongCombo = 0;
        /// From 0 to 1: the time that was left, the share of right taps, and the memory value made of them.
        float P1 = 0;
        float P2 = 0;
        float memory = 0;
        /// P2 as the player sees it: with the misses, but without rounds that were lost and had no wrong tap. Below 0
        /// if all were so.
        float shownP2 = 0;
    };

    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    std::vector<StatLine> StatLines() const override;
    Routine GameOverBanner() override;

    // The rounds: game_herdling.cpp

    Routine ShowRound();
    /// On the banner, in place of the line.
    void TellNews(const std::string& key, int fontSize = 100, float seconds = 1.5f);
    void QueueRoundStart();
    Routine ChangeTheField();
    // Each of these three changes the field, and gives what is to be tapped.
    std::vector<int> AddNewAnimals();
    /// Draws whether the oldest animal is gone when the new ones have come.
    bool OneLeaves() const;
    std::vector<int> SwapAnimalInCurrentGameplay();
    std::vector<int> HideAnimalInCurrentGameplay();
    void ChooseNextKind();
    Routine SwapInANewHerd();
    Routine FindTheOneOfItsKind();
    std::string SearchInstruction() const;
    Routine Search(std::vector<int> answers);
    void TimeOut();
    void ShowHints();

    // The taps: game_herdling_taps.cpp

    void SpawnAnimalPerRound_Click(Animal animal);
    void SwapsAnimalPerRound_Click(Animal animal);
    void HidesAnimalPerRound_Click(Animal animal);
    void FindSpecificAnimalPerRound_Click(Animal animal);
    bool IsSought(Animal animal) const;
    bool AllAreFound() const;
    void RaiseStreak();
    void RightTap(Animal animal);
    void WrongTap(Animal animal);
    void SolveRound();
    /// Also shows the tick or the cross.
    void Score(int change, Vec3 place, const std::vector<std::string>& lines = {});
    void ShowAnswer();

    // The result: game_herdling_scores.cpp

    /// The taps that a round asks for.
    int ExpectedTaps(int round) const;
    LevelFigures Figures() const;
    void QueueLevelEvents(const LevelFigures& figures);
    void LogLevel(const LevelFigures& figures) const;

    /// From 0.
    int uS_RoundNo = 0;
    bool b_isGameOver = false;
    /// The search is over.
    bool roundIsDecided = false;
    float roundTimeLimit = 0;
    float currentNoInputTime = 0;
    float displayTime = 0;

    /// The animals from the first to the second of these are on the field.
    int disappearIndex = 0;
    int targetButtonIndex = -1;
    int hidingAnimalIndex = 0;
    SubGameState prevSubState = SpawnPerRound;

    int comboStreakCount = 0;
    int lvl_CorrectCombo = 0;
    int totalCorrectNew = 0;
    int totalCorrectSwap = 0;
    int totalCorrectHidden = 0;
    int totalWrong = 0;
    /// The crosses that the player has seen.
    int mistakes = 0;
    std::vector<float> responseTimes;
    std::vector<RoundRecord> rounds;
};
