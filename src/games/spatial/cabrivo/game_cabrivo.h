#pragma once

#include <optional>
#include <vector>

#include "gameframework/game/game.h"
#include "games/spatial/cabrivo/town/taxi_ride.h"

class FloatingPoints;
class FuelPump;
class Instruction;
class Label;
class Picture;
class TownView;

/// Taxi Route. The player drives to every passenger and then to the destination, town after town, until the fuel of one
/// does not last.
class Game_Cabrivo : public Game {
public:
    // Set in the scene
    Ref<TownView> view;
    Ref<FuelPump> pump;
    Ref<Object> ResetButton;
    Ref<Label> goalText;
    Ref<Label> howItEnds;
    /// One for each town that the goal asks for. They light up town by town.
    std::vector<Ref<Picture>> goalPins;
    Ref<Object> oneWayLegend;
    Ref<Object> fuelLegend;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> points;

    TaxiStage stage;
    TaxiRide ride;

    Event_Game gameType() const override { return Event_Game::GCBR; }
    /// There is no last round.
    int MAX_ROUND() const override { return 0; }
    bool TakesTaps() const { return Started && !MoveTo; }

    void OnJunctionClick(Town::Place junction);
    void OnResetClick() { Reset = true; }

private:
    bool KeepsBehaviourRecord() const override { return false; }
    bool HasEarned() const override { return Judge().passed; }
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void EventEnd() override;

    void InitWorld();
    void ShowGoal();
    void BeginRide();
    void QueueStage();
    /// Ends with a reset, at the destination or out of fuel.
    Routine Drive();
    void Arrive(Town::Place junction);
    Routine ClearStage();
    const char* Task() const;

    int increment = 70;
    /// Counts the attempts, whether a cleared stage or a reset led to them.
    int displayRound = 1;
    int i_correctCount = 0;
    bool Started = false;
    bool Reset = false;
    /// Where the taxi is going.
    std::optional<Town::Place> MoveTo;
};
