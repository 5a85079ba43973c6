#pragma once

#include <array>

#include "gameframework/attention/attention_game.h"
#include "games/attention/wheelix/track/ride_track.h"

class FloatingPoints;
class Game_Wheelix_Bicycle;
class Instruction;
class Label;
class OpacityGroup;
class RideFinish;
class RideLandscape;

/// Focus Ride. Attention drives a bicycle to the finish, over logs and gaps that have to be jumped and past coins,
/// butterflies to catch and bees to leave alone.
class Game_Wheelix : public AttentionGame {
public:
    enum class Game_WX_State { Game, GameOver };

    // Set in the scene
    /// Holds all that follows, and is hidden until the level is known.
    Ref<Object> ride;
    Ref<RideLandscape> landscape;
    Ref<RideFinish> finish;
    Ref<Game_Wheelix_Bicycle> bicycle;
    /// The templates of the butterfly and the bee.
    std::array<Ref<Object>, 2> objectList;
    /// Both follow their right anchor along the thread.
    Ref<Object> progress, cycleIcon;
    Ref<Label> progressText;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> scoreTxt;
    /// The button stands in the meter's place while no headband is connected.
    Ref<Object> meter, pedalButton;
    Ref<OpacityGroup> jumpButton;
    Ref<SoundSource> audioSource_cycling;

    Game_WX_State mystate = Game_WX_State::Game;
    RideTrack track;
    /// The longest run of attention, in seconds.
    float f_timerMax = 0;

    /// From 0 to 100, of the share of the way that was ridden, and the seconds of play, of attention and of its longest
    /// run.
    static int AttentionScore(float ridden, float totalTime, float attentionTime, float longestRun);

    Event_Game gameType() const override { return Event_Game::GWHX; }
    bool IsRiding() const { return gameOngoing && mystate == Game_WX_State::Game; }

    // What the player touches
    void JumpButton();
    void CatchFlyer(Ref<Object> flyer);

    // What the bicycle and the things on its way report
    void CoinPickUp();
    void Collide() { PlaySound("./sounds/stuck.wav"); }
    void Jump();
    void FallDownStart();
    void ResetFall() { fallTime = 0; }
    void AddFallEvent();
    void AddEventLog() { QueueEvent(TrackEventType::LOGAPPEAR); }
    void AddEventLogDissappear() { QueueEvent(TrackEventType::LOGDISSAPPEAR); }
    void AddFlyerEvent(TrackEventType type);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    /// The finish decides, and not the score.
    Outcome Judge() const override;

    void AddLevelSettingEvent(RideTrack::Terrain terrain);
    void GameUpdate();
    void UpdateProgress();
    void Advise();
    void PlayCycling(const std::string& clip);
    void SpawnRandomObject();
    void EndRide();
    void ShowMishap();
    float ShareRidden() const;

    // From the level table
    int i_maxDist = 500;
    bool hasFlyers = false;
    int MAXSPAWN = 10;
    float MINOBJ_TIMER = 5;
    float MAXOBJ_TIMER = 9;
    int coinPoint = 100;
    int objectPoint = 200;
    int penaltyPoint = 180;

    float f_distTravel = 0;
    bool b_completed = false;
    /// Until then, on the game clock, the line says what a tapped bee costs.
    float beeNewsEnd = 0;
    /// Until then, on the game clock, the line stays although its reason has gone.
    float adviceEnd = 0;
    /// The last tenth of the way that was marked in the graphs.
    int lastKnownModDistance = 0;
    /// The game clock when the wheels left the ground, or 0.
    float fallTime = 0;
    /// Seconds since the last flyer set out, and until the next does.
    float f_objectTimer = 0;
    float f_objectmaxTimer = 4;
    // Those that set out, and those that were tapped or picked up
    int totalButterfly = 0;
    int totalBee = 0;
    int numButterfly = 0;
    int numBee = 0;
    int numCoins = 0;
};
