#pragma once

#include <array>

#include "gameframework/game/game.h"
#include "games/traffic/crosvel/map/crosvel_difficulty.h"
#include "games/traffic/crosvel/map/road_map.h"

class Countryside;
class Game_Crosvel_Car;
class Instruction;
class Label;
class Picture;
class SmallPoints;

/// Busy Junctions. For two minutes the player switches lights so that cars get through the gaps in the traffic of a
/// road that never stops. Each round has a new map, and a completed one raises the level.
class Game_Crosvel : public Game {
public:
    enum class Game_RV_State { Start, LevelEnd, Game, GameOver };
    /// Sends the cars of one lane, whose index is their group.
    struct SpawnPointHandler {
        RoadMap::Lane lane;
        /// Where its cars appear, out of sight.
        Vec2 marker;
        bool hasLight = false;
        /// So long a car that is let go needs to get past the lane. It is 0 if a light can always hold the lane's cars.
        float secondsToPass = 0;
        float f_spawnTimer = 0;
        float f_spawnCar = 0;
        Ref<Game_Crosvel_Car> pre_car;
    };
    static constexpr float MAX_TIME = 120;
    static constexpr int SCORE_INCREMENT = 50;
    /// So many cars of a round must come from a road with a light, so that nobody wins by looking on.
    static constexpr int LIGHT_CARS = 3;

    // Set in the scene
    Ref<Countryside> countryside;
    std::vector<Ref<Object>> g_carPrefabList;
    Ref<Object> countCard;
    Ref<Label> g_carToClear;
    /// One for each of them, which comes to its place under the count when it is through.
    std::array<Ref<Picture>, LIGHT_CARS> lightCars;
    Ref<Instruction> instruction;
    Ref<SmallPoints> points;
    /// Larger, for the cars that have passed a map's only light.
    Ref<SmallPoints> earnedPoints;

    Game_RV_State mystate = Game_RV_State::Start;
    int i_round = 1;
    /// The seconds that are left. They pass only while cars come.
    float f_timer = MAX_TIME;
    RoadMap map;
    std::vector<SpawnPointHandler> spawnPtList;

    /// Lights, points and counts work only now.
    bool IsRoundOn() const { return mystate == Game_RV_State::Game; }
    /// Those on the map.
    std::vector<Ref<Game_Crosvel_Car>> Cars() const;

    /// Says to a beginner what a tap would do now, and to everybody when only some cars still count.
    void ShowInstruction();

    // What the cars report. Places are those of the canvas's world, and a look is the path of a car's picture.
    void UpdateScoring(int change, Vec3 place);
    void CheckCarCount(int group, Vec3 place, const std::string& look);
    void ReduceCarCount();
    void Crash(Vec3 place, bool greenCameTooEarly);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    bool KeepsBehaviourRecord() const override { return false; }
    bool RecordsEvents() const override { return false; }
    bool HasEarned() const override { return roundsCompleted > 0; }
    /// Completed rounds raise the level, and a restart goes back to where the play began.
    void EventEnd() override {}
    std::vector<StatLine> StatLines() const override;
    Outcome Judge() const override;
    Routine GameOverBanner() override;

    void InitGame();
    void AddSpawnPoints();
    Routine PlayRound();
    Routine BeginNextRound();
    void SpawnCars();
    float DrawSpawnInterval() const;
    void PlaceBanner();
    void LevelEnd(const std::string& news, float seconds);
    void ShowCarsCleared();
    void AddToScore(int change);
    void ThankForLettingThrough(Vec3 place);
    /// Only cars that pass a light count from now on.
    bool AwaitsLightCars() const { return lightCarsMissing > 0 && i_totalCarClear == lightCarsMissing; }
    bool HasFullBar() const;
    void AddLightCar(const std::string& look, Vec3 from);
    /// The nearest place on that lane.
    Vec3 OnRoad(int group, Vec3 beside) const;
    void PointAtLights();
    void StopHelping();
    /// Until a car of a road without a light is at the junction, at the soonest. It counts until it is so far beyond,
    /// or before if that is below 0.
    float SecondsToCrossing(float beyond = 0) const;

    CrosvelDifficulty difficulty{1};
    int i_totalCarClear = 0;
    /// Those of them that must come from a road with a light.
    int lightCarsMissing = 0;
    // In all rounds
    int roundsCompleted = 0;
    int lightCarsPassed = 0;
    int crashes = 0;
    /// Hand and line come sooner by it, from the late red of a slow finger until the next crash.
    float headStart = 0;
    /// For how long the latest hand at a red light has shown.
    float handSeconds = 0;
    /// From the end of this round to the next map.
    float f_maxlevelTimer = 0;
};
