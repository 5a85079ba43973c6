#pragma once

#include "engine/core/component.h"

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
    /// The sign that the bus is full.
    Ref<OpacityGroup> bubble;
    /// Lit on the bus that is going to halt.
    Ref<Object> stopLamp;

    /// 0 for a car.
    int i_busNum = 0;
    /// The game holds it behind a standing bus.
    bool b_move = true;
    bool b_Hill = false;
    /// It stands at the stop.
    bool b_reached = false;
    /// It is a bus that has gone by without halting, which the game has yet to hear of.
    bool b_buswithoutStopping = false;

    /// Sets it off from behind the hill.
    void Reset(const std::string& image, int busNumber);
    /// It is a bus that is not yet past the stop.
    bool CanHalt() const;
    Routine ShowFullSign();

private:
    Routine Drive();
    Routine WatchForStop();
    void SetPose(Vec2 at, float scale);
    float DrivingTime() const;
};

/// Gives the template.
Ref<Object> AddVehicle(Ref<Object> behindHill, std::string name);
