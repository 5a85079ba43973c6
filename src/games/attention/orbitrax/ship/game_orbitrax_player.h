#pragma once

#include "engine/core/component.h"

class Picture;

/// The rocket in its bubble. It gathers speed towards where it is led, and slows down when it changes sides.
class Game_Orbitrax_Player : public Component {
public:
    /// Map units a second at full speed.
    static constexpr float MOVE_VELOCITY = 400;
    static constexpr Vec2 SIZE{120, 165};
    /// Of the circle that rock, shots and pickups meet.
    static constexpr float RADIUS = 40;
    static constexpr float BUBBLE_RADIUS = 120;

    // Set in the scene
    /// Holds the hull over its flame.
    Ref<Object> player;
    Ref<Object> flame;
    Ref<Picture> shield;
    Ref<Picture> spark;
    Ref<Object> explosion;

    /// From the map's middle line, and from the container's lower edge.
    Vec2 Pos;
    float f_acceleration = 2;

    /// One frame's flight along `way`, which leads to the finger. A short way stops it.
    void Steer(Vec2 way);
    void ShowHit();
    /// Its bubble is touched by rock, or isn't.
    void FeelRock(bool touches);
    void Explosion();
    /// It grows small in the station's gate.
    void Dock();

private:
    /// The speed is a share of the full one.
    void Pose(Vec2 speed);
    Routine BlinkShield();
    Routine FadeShield(float alpha);

    /// The share of the full speed.
    float c_speed = 0;
    float burn = 1;
    /// From 0 to 1, as the bubble shows it.
    float alarm = 0;
    float c_direction = 0;
    bool b_decelerate = false;
};
