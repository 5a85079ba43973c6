#pragma once

#include <optional>

#include "engine/math/color.h"
#include "gameframework/game/game.h"
#include "games/traffic/qrb/bus_routes.h"

class ButtonLook;
class Game_QRB_Bus;
class Game_QRB_Passenger;
class Instruction;
class Label;
class Picture;
class SmallPoints;

/// Bus Stop. People show for a moment which bus they wait for, and the player rings for the buses that someone wants,
/// and for no others, for two minutes.
class Game_QRB : public Game {
public:
    static constexpr float MAX_TIME = 120;
    static constexpr Color LAMP_OFF{0.3f, 0.3f, 0.3f, 0.3f};

    /// What a row of the table says of its round.
    struct RoundRules {
        int f_passengerToNxtLvl = 4;
        float f_busPercent = 0.8f;
        float f_busTiming = 4;
        float f_PassengerTiming = 1;
        float f_busNumShown = 4;
        bool fullBuses = false;
    };

    // Set in the scene
    Ref<Object> carPrefab, randomCarPrefab, passengerPrefab;
    Ref<Label> passengerText, busStopText;
    /// The level's points, and how many it takes to pass.
    Ref<Label> goalText;
    /// The bell push's lamp.
    Ref<Picture> stopButton;
    /// The push itself, which is pale while a bus stands at the stop and it can't ring.
    Ref<ButtonLook> bell;
    Ref<Instruction> instruction;
    Ref<SmallPoints> scoreTxt;
    /// At the front of a standing bus.
    Ref<Object> pointsPlace;
    /// While this is on, the numbers show as long as the attention is above 0, and the sooner the higher it is.
    bool EEG_active = false;
    float EEG_attention = 0;

    RoundRules rules;
    BusRoutes routes;
    /// The vehicles that are yet to pass the stop, the front one first.
    std::vector<Ref<Game_QRB_Bus>> trafficList;
    /// Those who wait or board.
    std::vector<Ref<Game_QRB_Passenger>> passengerList;
    /// A stop is asked for.
    bool b_stopPress = false;

    Event_Game gameType() const override { return Event_Game::QRBS; }
    void StopButtonClick();
    void AfterFrame() override;

private:
    /// What has happened since a bus halted.
    struct Halt {
        float f_animationTimer = 0;
        int boarded = 0;
    };

    bool KeepsBehaviourRecord() const override { return false; }
    void PrepareLevel() override { InitGame(); }
    Routine PlayLevel() override;
    void EventEnd() override;
    /// Where the time ends within a level, it speaks of the last one that was completed before.
    Outcome Judge() const override;

    // The rounds
    void InitGame();
    void QueueRoundStart();
    void EndRound();
    Routine ClearLevel();
    void ShowBoarded();
    std::string GoalSoFar() const;
    void ShowGoal();
    void RequestStop(bool requested);
    void Score(int points, Vec3 place);
    /// Tells for a moment what became of that bus, in place of the instruction and on a pill of that colour.
    void Remark(const std::string& key, Ref<Game_QRB_Bus> bus, Color color);
    void ShowInstruction();

    // The street
    void GameUpdate();
    void SpawnFarCars();
    void SpawnTraffic();
    void KeepDistances();
    void MarkNextBus();
    void SpawnPassengers();
    /// Whoever is nearer stands in front.
    void SortPassengers();
    std::vector<Ref<Game_QRB_Passenger>> WaitingFor(Ref<Game_QRB_Bus> bus) const;
    void Unlist(Ref<Game_QRB_Passenger> passenger);
    bool IsBusAtStop() const;

    // The stop
    void ServeStop(Ref<Game_QRB_Bus> bus);
    void TurnAwayTheRest(Ref<Game_QRB_Bus> bus);
    void Depart(Ref<Game_QRB_Bus> bus);
    void MissBus(Ref<Game_QRB_Bus> bus);

    int increment = 70;
    int decrement = 50;
    int decrementPassenger = 50;

    /// The round of the play, and that of the level, which can rise during a play.
    int round = 1;
    int gameRound = 1;
    /// The last of the play; 0 if there is none.
    int completedLevel = 0;
    int c_passengerAmt = 0;
    bool goalReached = false;
    int c_correct = 0;
    int c_wrong = 0;
    std::optional<Halt> halt;
    std::string remark;
    Color remarkColor;
    /// On the game clock.
    float remarkEnd = 0;

    // Seconds since the last one of each came
    float f_spawnCarTimer = 0, f_spawnRandomCarTimer = 0, f_spawnPassengerTimer = 0;
    float f_RandomCarMaxTiming = 4;
    /// The look of the last car in each lane.
    int lane1Car = -1, lane2Car = -1;
    /// How far the attention has revealed the numbers, from 0 to 1.
    float revealed = 0;
};
