#pragma once

#include "engine/core/component.h"

class Game_Gemdrift;
class OverlapShape;
class Picture;

/// The rocket. It moves across the field, catches gems, and loses a shield point to each asteroid that hits it.
class Game_Gemdrift_Ship : public Component {
public:
    static constexpr int FULL_SHIELD = 5;
    /// Seconds of protection after a hit.
    static constexpr float SHIELD_DURATION = 2;
    /// Field units a second.
    static constexpr float hspeed = 4;

    // Set in the scene
    Ref<Game_Gemdrift> gameScript;
    /// The hull with its flame, and the hull alone.
    Ref<Object> look;
    Ref<Picture> hull;
    Ref<Picture> shield;
    Ref<Object> explosion;
    /// Lights at the ends of its way. They are hidden until `SetWay`.
    Ref<Picture> leftEnd, rightEnd;
    /// Its children are the signs of the shield points.
    Ref<Object> shieldUI;
    Ref<Object> warningUI;
    Ref<Picture> shipIcon;

    /// −1 once it is destroyed.
    int shieldPower = FULL_SHIELD;

    void LeftButton(bool state) { moveLeft = state; }
    void RightButton(bool state) { moveRight = state; }
    void SetShip(int idx);
    /// How far it can move across the field.
    void SetWay(float left, float right);
    void Meet(Ref<OverlapShape> other);
    /// Leaves the field, if it has a shield point left.
    void FlyOff();

    void EveryFrame() override;

private:
    /// Each shines the brighter, the nearer the rocket is.
    void LightEnds();
    void TakeHit();
    void Explode();
    Routine ActivateShield();
    Routine ExitStage();

    float leftLimit = 0;
    float rightLimit = 0;
    bool moveLeft = false;
    bool moveRight = false;
    bool shieldActive = false;
};
