#pragma once

#include <array>
#include <map>

#include "engine/animation/tween.h"
#include "gameframework/game/game.h"
#include "games/attention/gemdrift/space/gem_course.h"

class Animator;
class FloatingPoints;
class Game_Gemdrift_BG;
class Game_Gemdrift_Ship;
class Instruction;
class Label;
class Picture;

/// Gem Catcher. A rocket catches gems and dodges asteroids in a field that turns every few seconds, while its controls
/// keep to the rocket's own left and right. A level is one flight, until the last gem or the rocket's end.
class Game_Gemdrift : public Game {
public:
    // Set in the scene
    /// Holds all that turns: the stars, the ship and `asteroidHolder`.
    Ref<Object> gameBox;
    Ref<Game_Gemdrift_BG> starBG;
    Ref<Game_Gemdrift_Ship> playerShip;
    Ref<Object> asteroidHolder;
    /// Templates. The second gem is for the last level, and the later asteroids come from level 6 on.
    std::array<Ref<Object>, 2> itemPrefab;
    std::array<Ref<Object>, 4> asteroidPrefabs;
    /// The window's rim.
    Ref<Object> rangeUI;
    Ref<Label> pickupUI;
    Ref<Label> goalText;
    /// The caught gems in a glass, which are as high as the points, up to the goal's badge.
    Ref<Object> goalGlass, caughtGems;
    Ref<Picture> goalBadge;
    /// A template: flies from the ship into the glass, and at the end from there to the `treasure`.
    Ref<Object> flyingGem;
    /// The middle of the window, around which the caught gems shine at the end.
    Ref<Object> treasure;
    Ref<Animator> astronaut;
    Ref<FloatingPoints> scoreText;
    Ref<Instruction> instruction;
    Ref<SoundSource> audiosource_bg;

    GemCourse course;
    /// The last gem has been caught or missed, or the ship is destroyed.
    bool gameOver = false;
    bool IsFlying() const { return gameOngoing && !gameOver; }
    int i_asteroidMissedCount = 0;

    Event_Game gameType() const override { return Event_Game::GMDR; }

    // What the ship and the drifting things report
    void PickupItem();
    void PickupMissed(Vec3 worldPlace);
    void ShipCrash();
    void ShipDestroyed();
    void callLifeLost();

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    Outcome Judge() const override;
    bool FloorsRoundScore() const override { return true; }

    Routine Fly();
    void FollowKeys();
    void SpawnRow();
    Ref<Object> Launch(Ref<Object> prefab, float place, Color color);
    void BeginTurn();
    Routine ExplainTurn();
    void CountCollision();
    /// Points can be lost again, and the goal with them.
    void ChangeScore(int points);
    void ShowGoal();
    Routine StoreGem();
    Routine ShowTreasure();
    void ShowPickups();
    bool NoGemIsLeft() const { return i_pickedCount + i_missedCount == course.numPickups; }
    int ShieldPointsLost() const;
    /// Levels 1 to 3 have the looks of band 0, and so on.
    static int Band() { return (level - 1) / 3; }
    /// The last level has crystals.
    Ref<Object> GemTemplate() const { return itemPrefab[level == MAX_LEVEL ? 1 : 0]; }

    int increment = 70;
    int decrement = 50;
    // Seconds between rows: at the level's end, at its start, and now.
    float minSegmentIntervalTime = 1.25f;
    float maxSegmentIntervalTime = 1.5f;
    float segmentIntervalTime = 0;
    float minTurnIntervalTime = 5;
    float maxTurnIntervalTime = 10;

    bool leftKeyHeld = false;
    bool rightKeyHeld = false;
    /// The latest turn of the field.
    Tween turn;
    /// How many were made of each angle.
    std::map<int, int> turnsOf;
    int turnCountSinceCollision = 0;
    int highestTurnCountBeforeCollision = 0;
    int i_pickedCount = 0;
    int i_missedCount = 0;
    int i_collisionCount = 0;
};
