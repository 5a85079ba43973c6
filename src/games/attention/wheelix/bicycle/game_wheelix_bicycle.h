#pragma once

#include "engine/core/component.h"
#include "engine/physics/contact.h"

class Body;
class BodyShape;
class Game_Wheelix;
class RiderFigure;
class WorldView;

/// The bicycle: its drive, brake and jump, whether it has fallen or is stuck, and the view that follows it. It stands
/// still until its first drive.
class Game_Wheelix_Bicycle : public Component {
public:
    static constexpr float WHEEL_RADIUS = 1.2f;
    static constexpr float JUMP_COOLDOWN = 1;

    // Set in the scene
    Ref<Game_Wheelix> mainScript;
    Ref<Body> myRigidBody;
    Ref<BodyShape> wback, wfront;
    Ref<RiderFigure> figure;
    /// Shown for a moment at a bump and at a fall into water.
    Ref<Object> burst, splash;
    /// Over the rider's head while the attention is elsewhere.
    Ref<Object> daydream;
    /// In front of a bicycle that lies in it.
    Ref<Object> water;
    Ref<WorldView> playerCamera;

    // Set from the level table
    /// The most that `c_speed` reaches.
    float MAX_SPD = 15;
    float f_jumpForce = 10;

    /// The force with which it is driven.
    float c_speed = 0;

    void EEGButtonDown() { b_EEGButton_press = true; }
    void EEGButtonUp() { b_EEGButton_press = false; }
    /// Jumps, if it is rolling freely and has not just done so.
    void JumpButton();
    /// Once in each play step.
    void BicycleUpdate(float drive);

    void StartMovement();
    void StopMovement();
    /// Brakes hard at the finish.
    Routine SlowToStop();
    void ShowDaydream(bool on);
    /// Over its front wheel.
    void TipOver();
    /// Into the water of a gap, whose top is there. The rider stays above it.
    void SplashInto(Vec2 gap);

    /// In whole units.
    float DistanceTravel() const;
    bool CheckForDeath() const { return b_fall; }
    bool CheckForStruck() const { return b_levelEnd; }
    bool CheckIsMoving() const;
    bool IsAtALog() const { return b_check; }

    void HitSomething(Contact contact);
    void LeanOnSomething(Contact contact);
    void UpdateCameraPosition();

    void AfterFrame() override;

private:
    /// Of a jump, in seconds.
    float AirTime() const;
    /// Whether a jump at that speed would end there.
    bool LandsOnAnObstacle(float speed) const;
    void UpdateDrive(float drive);
    void WatchForLog();
    void WatchForFall();
    bool IsOnGround(Ref<BodyShape> wheel) const;
    Vec2 Forward() const;
    float Speed() const;
    float Rpm() const;

    bool b_EEGButton_press = false;
    /// The deceleration while there is no drive.
    float brake = 10;
    /// It has halted just before an obstacle, and rides slowly until it is over that.
    bool creeps = false;
    float jumpTime = -JUMP_COOLDOWN;
    bool airborne = false;

    // A log was touched: for how long, where, and whether the ride ends there
    bool b_check = false;
    float f_checkTimer = 0;
    float f_checkPosX = 0;
    bool b_levelEnd = false;

    bool b_fall = false;
    /// Its place as sampled once a second, and when that was.
    Vec2 oldPos;
    float fallCheckTime = 0;
    /// The last of these with the back wheel on the ground.
    Vec2 oldGroundPos;
};

/// At the start of the track that `track` holds.
Ref<Game_Wheelix_Bicycle> AddBicycle(Ref<Object> track, Ref<Game_Wheelix> game);
