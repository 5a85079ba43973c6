#pragma once

#include <optional>
#include <vector>

#include "gameframework/game/game.h"
#include "games/decision/petalune/rules/garden_plan.h"

class AnswerMark;
class FloatingPoints;
class FlowerBed;
class Game_Petalune_Flower;
class Instruction;
class PlayCard;

/// Flower Garden. The player notes the plots that need water, plants a counted stock of seeds in the soils that suit
/// them, and then waters from memory.
class Game_Petalune : public Game {
public:
    // Set in the scene
    Ref<FlowerBed> bed;
    /// Shown with the marks, and its bar that runs down.
    Ref<Object> dropCard;
    Ref<Object> dropTime;
    /// Shown for the planting. It holds a button for each packet that a round can have.
    Ref<Object> seedTool;
    std::vector<Ref<Game_Petalune_Flower>> flowerButton;
    /// Shown for the watering.
    Ref<PlayCard> waterTool;
    Ref<Instruction> instructions;
    Ref<FloatingPoints> points;
    Ref<AnswerMark> mark;

    GardenPlan plan;
    /// The selected packet.
    std::optional<int> c_clickFlower;

    Event_Game gameType() const override { return Event_Game::GPTL; }
    int MAX_ROUND() const override { return 5; }

    void SelectPacket(int packet);
    /// The can is selected already.
    void SelectCan();
    void ClickSoil(int plot);

private:
    /// What is counted in a round.
    struct RoundResult {
        GardenPlan::Order order;
        int twoSeedPlots = 0;
        int seedsWithTwoSoils = 0;
        int correctSeeds = 0;
        int correctWater = 0;
        int wrong = 0;
        int flowersBloomed = 0;
        bool perfect = false;
        RoundScores scores;

        int Plots() const { return order.Plots(); }
        int Marks() const { return order.i_waterNeeded; }
    };

    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    bool FloorsRoundScore() const override { return gameRound == 1; }
    void CountRound() override;

    void InitGame();
    Routine ShowMarks();
    Routine Planting();
    Routine Watering();
    Routine Bloom();
    void NudgePackets();
    /// Shows that line, unless no seed can be planted rightly any more.
    void AskForSeed(const std::string& key);
    void PlantSeed(int plot);
    void WaterPlot(int plot);
    void JudgeTap(int plot, bool right, const std::string& rightClip);
    void ShowPackets();
    void ShowWater();

    void QueueRoundStart();
    void StoreRoundBehaviourScore();

    int gameRound = 1;
    int increment = 70;
    int decrement = 50;
    RoundResult round;
    std::vector<RoundResult> results;
    /// The seconds that a plot took in the planting of each round.
    std::vector<float> responseSpeedPerRound;
};
