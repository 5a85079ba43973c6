#pragma once

#include "engine/core/component.h"
#include "engine/physics/contact.h"

class Body;
class Game_Rotorwyns;
class HelicopterFigure;
class WorldView;

/// The helicopter: the drive lifts it, the buttons fly it to either side, first slowly and then fast, and what it
/// touches decides whether it has landed or crashed. The view follows it sideways.
class Game_Rotorwyns_Helicopter : public Component {
public:
    enum class Helicopter_state { STOP, IDLE, MOVELEFT, MOVELEFTFASTER, MOVERIGHT, MOVERIGHTFASTER };
    enum class FaceDir { Left, Right };

    static constexpr float MAXHEIGHT = 18;
    /// From its pivot down to the skids.
    static constexpr float SKID_DEPTH = 1.5f;

    // Set in the scene
    Ref<Game_Rotorwyns> mainScript;
    Ref<Body> body;
    Ref<HelicopterFigure> figure;
    Ref<WorldView> playerCamera;

    Helicopter_state heli_state = Helicopter_state::STOP;
    FaceDir c_dir = FaceDir::Right;

    /// Stands it there, with the view on it.
    void ResetAll(Vec2 place);
    /// Once in each play step.
    void HelicopterUpdate(float drive);
    void LeftButtonPressHold() { b_leftButtonPress = true; }
    void RightButtonPressHold() { b_rightButtonPress = true; }
    void ReleaseButton(bool left);
    /// A button is held.
    bool IsSteered() const { return b_leftButtonPress || b_rightButtonPress; }
    void StopAllMovement();

    // What its shapes touch
    void BodyTouches(Contact contact);
    void BodyLeaves(Contact contact);
    void SkidTouches(bool left, bool touches, Contact contact);
    void TailTouches(Contact contact);
    /// Sets it level when it stands on one skid.
    void CheckSkids();
    /// Whoever lands on a platform's end would tip over it.
    void StandAtRim();
    /// It can land there; beside it, it would hit the edge.
    bool IsAbove(Ref<Object> place) const;

private:
    void PlaceCamera();
    void SteerByButtons();
    void Lift(float drive);
    void MovementUpdate();
    void FlySideways();
    void EnterSlowFlight(FaceDir side, bool fromFast);
    void ResetAngle();
    void SetTurn(FaceDir side);
    Routine TurnRound();
    void EaseToLevel();
    bool IsFlying(FaceDir side) const;
    bool IsFast() const;
    /// From −180 to 180; above 0 in flight to the left.
    float SignedTilt() const;

    bool b_leftButtonPress = false;
    bool b_rightButtonPress = false;
    /// Not from a landing until the next lift.
    bool b_moveEnabled = true;
    /// The tilt when the present state began, and the seconds since then.
    float c_initAngle = 0;
    float c_switchTime = 0;
    /// Slow flight was entered from fast flight, and so reaches its tilt twice as quickly.
    bool b_fastBackToSlow = false;
    /// Seconds of lift at a low speed.
    float c_resetRotation = 0;

    /// Where it landed last.
    Ref<Object> platform;

    bool b_collideObj = false;
    bool b_heliLeft = false;
    bool b_heliRight = false;
    /// Seconds for which it has stood level on one skid.
    float oneSkidTime = 0;
};

Ref<Game_Rotorwyns_Helicopter> AddHelicopter(Ref<WorldView> view, Ref<Game_Rotorwyns> game);
