#pragma once

#include <array>

#include "engine/physics/contact.h"
#include "gameframework/attention/attention_game.h"
#include "games/attention/rotorwyn/rotorwyn_row.h"

class FloatingPoints;
class Game_Rotorwyns_Helicopter;
class Game_Rotorwyns_Sky;
class Instruction;
class Label;
class OpacityGroup;
class RescueLand;

/// Air Rescue. Attention lifts a helicopter and two buttons steer it: to land at each waiting passenger, or to drop
/// each a kit, and then back to the base.
class Game_Rotorwyns : public AttentionGame {
public:
    enum class Game_RW_State { Start, Game, GameOver };
    enum class MissionType { RESCUE, DELIVEREDKIT };

    // Set in the scene
    /// Holds all that follows, and is hidden until the level is known.
    Ref<Object> flight;
    Ref<Game_Rotorwyns_Sky> sky;
    Ref<RescueLand> land;
    Ref<Game_Rotorwyns_Helicopter> helicopter;
    /// Templates.
    Ref<Object> kitObj, birdObj;
    /// The kit button with the kits that are left.
    Ref<Object> kitObjects;
    std::array<Ref<Object>, RotorwynRow::MOST_KITS> kitList;
    Ref<Label> passengerTxt;
    Ref<Instruction> instruction;
    Ref<OpacityGroup> g_returnToBase, g_wrongWay;
    Ref<FloatingPoints> scoreTxt;
    Ref<SoundSource> audioSource_moving;

    Game_RW_State mystate = Game_RW_State::Start;
    MissionType currentMission = MissionType::RESCUE;
    /// The passengers, and those of them who have been picked up or supplied.
    int i_hostage = 3;
    int i_c_hostage = 0;

    /// From 0 to 100, of the seconds of attention, of play and of the longest runs on the ways to the passengers and
    /// home.
    static int AttentionScore(float attentionTime, float totalTime, float runTime, int tiles);

    Event_Game gameType() const override { return Event_Game::GRTW; }
    bool IsFlying() const { return mystate == Game_RW_State::Game; }
    /// The place of the nearest passenger who still waits, or else of the base.
    float NextStop() const { return NextPlatform().x; }

    // What the player touches
    void LeftButtonPress();
    void RightButtonPress();
    void ReleaseButton(bool left);
    void SpawnKit();

    // What the helicopter and the things in its world report
    void Crash();
    void ObjectPickUp(Ref<Object> pad);
    void CheckRoundEnd(Contact contact);
    void CheckKitGameOver();
    void BoundaryHit();
    void BoundaryExit() { b_wrongWay = false; }
    void AddBirdDisappearEvent() { QueueEvent(TrackEventType::DISTRACTORDISAPP); }
    void AddCollideWithBirdEvent() { QueueEvent(TrackEventType::COLLIDEWITHBIRD); }

    /// Releases a flock towards the helicopter. No level does so by itself.
    void SpawnBird();

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    Outcome Judge() const override;

    void GameUpdate();
    void KeepEngineSound();
    void PressButton(bool left);
    /// From now on it steers: a press before play counts from play's start.
    void CountPress();
    void Reward(Ref<Object> where);
    void RoundEnd();

    void ShowCount();
    /// The middle of that passenger's platform or of the base, at the height of a helicopter that stands on it.
    Vec2 NextPlatform() const;
    /// A kit is falling onto the pad of someone who waits.
    bool KitArrives() const;
    const char* AdviceKey() const;
    void Advise();
    Routine ReturnToBaseFade();
    Routine WrongWayFade();

    // From the level table
    int c_maxkit = 0;
    int i_tileAmt = 20;
    int increment = 70;

    /// The kits that have been dropped, and those of them that are used up.
    int c_kit = 0;
    int c_checkkit = 0;
    bool reachedBase = false;
    bool b_crash = false;
    bool b_wrongWay = false;
    /// The longest run of attention while so many passengers had been reached.
    std::array<float, RotorwynRow::MOST_PASSENGERS + 1> f_timerMax{};

    /// A steering button is held, has steered since that time, and the last one pressed was the left.
    bool b_downButton = false;
    float pressTime = 0;
    bool b_left = false;
};
