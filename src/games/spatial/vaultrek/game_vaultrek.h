#pragma once

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/spatial/vaultrek/maze/maze.h"

class Button;
class FloatingPoints;
class Instruction;
class Label;
class MazeMap;
class MazeView;
class OpacityGroup;

/// Key Maze. After a look at the map, the player walks a maze from within: to the key, and through the gate to the
/// exit.
class Game_Vaultrek : public Game {
public:
    // Set in the scene
    /// Holds the round's maze.
    Ref<MazeView> view;
    Ref<MazeMap> map;
    /// The map's panel.
    Ref<OpacityGroup> Map;
    /// Shrinks while the map is on show.
    Ref<Object> mapTimeBar;
    /// Holds the four buttons that step and turn.
    Ref<Object> arrows;
    Ref<Button> MapButton;
    /// Says what a look at the map costs, or that it is too late for one.
    Ref<Label> mapCost;
    Ref<Object> KeyIndicator;
    /// The white fade, with sparkles for a round that earns points, or with the monster that drives the player back.
    Ref<OpacityGroup> TeleportPS;
    Ref<Object> sparkles;
    Ref<Object> roaringMonster;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> scoreAni;

    Maze::Cell PlayerPos{};
    int Facing = 0;
    bool HasKey = false;

    Event_Game gameType() const override { return Event_Game::GVLT; }
    /// Puts the player at the start of a maze.
    void Enter(const Maze& maze);

    void MoveForward() { Step(TrackEventType::MOVEFORWARD, Facing); }
    void MoveBackward() { Step(TrackEventType::MOVEBACKWARD, (Facing + 2) % 4); }
    void TurnLeft() { Turn(TrackEventType::ROTATELEFT, 1); }
    void TurnRight() { Turn(TrackEventType::ROTATERIGHT, -1); }
    void ShowMap();
    // What a finger does on the view
    void PointerDown() { ShowingMap = false; }
    void Drag(Pointer pointer);
    void EndDrag();

private:
    // Seconds
    static constexpr float MAX_TIME = 120;
    static constexpr float MAP_PENALTY = 5;
    static constexpr float CHEST_BONUS = 5;

    bool KeepsBehaviourRecord() const override { return false; }
    void PrepareLevel() override { InitMap(); }
    Routine PlayLevel() override;
    void EventEnd() override;

    void InitMap();
    Routine PlayRound();
    Routine Grade();
    bool MayOpenMap() const;
    Routine ShowMapSequence(float fadeInSeconds);
    void ShowControls();
    /// With the chests and the looks at the map counted in.
    float SecondsTaken() const;
    /// What to walk to, and the seconds that are left for full points, if there are any.
    std::string Task() const;
    void ShowTask();
    /// Shows the text of a key in the place of the task, for a while.
    void Tell(const char* key, float seconds);
    Routine ShowTaskAfter(float seconds);

    void Step(TrackEventType event, int direction);
    void Turn(TrackEventType event, int quartersLeft);
    Routine Walk(Maze::Cell MoveTo);
    Routine Rotate(int quartersLeft);
    void Land();
    void ReturnToStart();
    void Teleport();
    /// Lets the monster or the sparkles burst out of the white fade.
    void Burst(Ref<Object> sight);

    int displayRound = 1;
    float levelTimer = 0;
    int maxscorePerLvl = 1;
    float startRoundTime = 0;
    /// Of the round's time budget, which chests lengthen and looks at the map shorten.
    float EndTime = 0;
    int c_correct = 0;
    int c_invoke = 0;

    bool Running = false;
    /// The instruction is the task, and no other line.
    bool showsTask = false;
    /// A step or a turn is under way.
    bool moving = false;
    bool ShowingMap = false;
    bool Touching = false;
    /// The last step was aimed at a door, whose sound is still to come.
    bool DoorBlocking = false;
};
