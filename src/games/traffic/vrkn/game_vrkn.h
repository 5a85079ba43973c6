#pragma once

#include <array>

#include "engine/math/vec.h"
#include "gameframework/game/game.h"
#include "games/traffic/vrkn/rules/crossing_tally.h"

class CrossingStrip;
class FloatingPoints;
class Game_VRKZ_RoadSetup;
class SmallPoints;
struct Patience;

/// Safe Crossing. The player switches the lights of a town's junctions and crossings, so that enough cars and people
/// get across before their waiting has cost all lives.
class Game_VRKN : public Game {
public:
    /// A pair is the least and the most.
    struct LevelParameters {
        int playerLives = 0;
        int roadType = 0;
        Vec2 carSpawnRate;
        Vec2 pedSpawnRate;
        int scoreDecrement = 0;
        int scoreIncrement = 0;
        /// On roads without a slider, and on those with one.
        Vec2 AICarSpeed;
        Vec2 carSpeed;
        Vec2 pedSpeed;
        float carPatience = 0;
        float pedPatience = 0;
        /// For a crossing after a wait.
        int scoreIncrement2 = 0;
        int PenaltyIncrement = 0;
        /// Factors on the first lanes' intervals.
        std::array<Vec2, 3> phases;
    };
    /// So many waiting cars make the sound of a jam.
    static constexpr int trafficJamThreshold = 4;

    // Set in the scene
    Ref<Game_VRKZ_RoadSetup> roadManager;
    Ref<CrossingStrip> strip;
    Ref<SmallPoints> scoreFeedbackPool;
    std::vector<Ref<Object>> carPrefabs;
    std::vector<Ref<Object>> pedestrianPrefabs;
    Ref<SoundSource> trafficJamAudioSource;
    /// Plays the layout `RoadTypeToTest` with 1000 lives.
    bool TestRoadType = false;
    int RoadTypeToTest = 0;

    LevelParameters levelParameters;
    CrossingTally tally;
    Vec2 currentPhasing;
    int carsWaitingCount = 0;
    /// The running score, which `sessionScore` follows during play.
    int nextScore = 0;

    // What the components of "crossing_point/" report. No score depends on it.
    bool Crossed = false;
    bool HasCollided = false;
    float x = 0;
    float y = 0;
    int score = 0;

    Event_Game gameType() const override { return Event_Game::VRKZ; }

    /// A light was tapped, and is now in that state.
    void ClickCounter(bool isPedestrian, bool currentLight);
    // Places are those of the canvas's world.
    void CountCrossing(CrossingTally::Kind& kind, bool waited, Vec3 place);
    void DeductForWaiting(Patience& patience, Vec3 place);
    /// False while the banner is visible, which spares the life.
    bool LoseLife(Vec3 place);
    /// Marks in the headband's graphs that someone got through, or that a life was lost.
    void BrainChartGameEvents(bool passed) const;

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    std::vector<StatLine> StatLines() const override;
    Outcome Judge() const override;
    Routine GameOverBanner() override;

    void AssignDifficulty();
    /// Losses are white on red, since they must stand out among the many points won.
    Ref<FloatingPoints> ShowPoints(int points, Vec3 place);
    void CheckRoundProgress();
    void PointAtLights();
    void ShowInstruction();
    void SoundTrafficJam(bool on);
    void QueueDecisionTerms();
    void QueueTrafficTotals();

    /// The cars that must still be to cross for each phase to begin.
    std::array<int, 3> phasingTrigger{};
    int currentPhasingTrigger = 0;
    bool trafficJamSoundInitiated = false;
    bool b_isGameOver = false;
};
