#pragma once

#include <array>

#include "engine/core/component.h"

class BusRider;
class Game_NMRA_Character;
class Game_QRB;
class Label;
class OpacityGroup;
class Picture;
class SoundSource;

/// A car or a numbered bus. It climbs into sight behind the hill and comes down the road at the viewer; a bus halts
/// just past the stop if that has been asked for.
class Game_QRB_Bus : public Component {
public:
    /// Where a vehicle's middle is, and how large it is there.
    struct Pose {
        Vec2 at;
        float scale;
    };

    /// The way down a lane. A vehicle is at the stop 2 s after the hill, and has its last size after 4 s.
    struct Lane {
        Pose start, hill, end;
    };

    /// A bus can halt this far past the stop.
    static constexpr float STOP_WINDOW = 80;

    // Set in the template
    Ref<Game_QRB> myscript;
    Lane lane{};
    /// Its layers, from back to front. The people stand between the last two.
    Ref<Object> behindHill, road, foreground;
    Ref<SoundSource> engine;
    Ref<Picture> body;
    Ref<Label> numberText;
    /// At the two windows with seats, and beside the driver.
    std::array<Ref<BusRider>, 3> riders;
    /// Its doorway is part of the body.
    Ref<Object> door;
    /// The sign that the bus is full.
    Ref<OpacityGroup> bubble;
    /// On the next bus that can halt. It shows the bell, and is lit once that has been rung.
    Ref<Picture> stopLamp;

    /// 0 for a car.
    int i_busNum = 0;
    /// With more aboard than this, a bus that can fill up is full.
    int f_maxPassengerNum = 0;
    /// The game holds it behind a standing bus.
    bool b_move = true;
    bool b_Hill = false;
    /// It stands at the stop.
    bool b_reached = false;
    /// It is a bus that has gone by without halting, which the game has yet to hear of.
    bool b_buswithoutStopping = false;

    /// Sets it off from behind the hill.
    void Reset(const std::string& image, int busNumber);
    /// Draws for how many there is room, and takes the other seats.
    void FillUp();
    /// It is a bus that is not yet past the stop.
    bool CanHalt() const;
    void OpenDoor();
    /// In the world.
    Vec3 Doorstep() const;
    /// Somebody who has gone in appears at a window.
    void TakeIn(Ref<Game_NMRA_Character> person);
    /// Those aboard wave.
    void CloseDoor();
    Routine ShowFullSign();

private:
    Routine Drive();
    Routine WatchForStop();
    void SetPose(Vec2 at, float scale);
    float DrivingTime() const;
};

/// Gives the template.
Ref<Object> AddVehicle(Ref<Object> behindHill, std::string name);
