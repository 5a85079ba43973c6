#pragma once

#include <array>

#include "engine/core/component.h"
#include "games/traffic/crosvel/map/road_map.h"

class Game_Crosvel;
class Game_Crosvel_TrafficTrigger;
class OverlapShape;
class Picture;

/// Drives straight along its lane. It stands at its red light and behind a standing car, and crashes into the cars of
/// other lanes.
class Game_Crosvel_Car : public Component {
public:
    /// It drives along its x axis.
    static constexpr Vec2 SIZE{0.5f, 0.26f};

    // Set in the template
    Ref<Game_Crosvel> c_controller;
    Ref<OverlapShape> body;
    Ref<Picture> look;
    /// They shine while no light can stop the car. Whoever is let go before they reach the junction gets past it.
    Ref<Object> headlights;
    /// The room behind it, at which the next car is held.
    Ref<OverlapShape> backCollider;
    /// The room right before it. Who leaves that unhurt has had a narrow escape.
    Ref<OverlapShape> brakingRoom;
    Ref<Object> g_barObj;
    /// It lies along the lane, beside the car.
    Ref<Object> gauge;
    Ref<Picture> fillbar;
    Ref<Object> barwarning;
    Ref<Object> crashExplosion;
    /// The driver's face.
    Ref<Object> fright;

    int i_group = 0;
    /// It entered the lane right before this one.
    Ref<Game_Crosvel_Car> leader;
    Vec2 heading;
    float speed = 0;
    /// Its speed after a stop: that of its very first drive, however often the pool has handed it out since.
    float startSpeed = 0;
    bool stands = false;
    /// It has reached its stop line, and obeys no other.
    bool b_passTraffic = false;
    /// No other has passed on the same green before.
    bool isFirst = false;

    void Enter(int group, const RoadMap::Lane& lane, Vec2 place, float firstSpeed);
    /// Its body has met something.
    void Meet(Ref<OverlapShape> other);
    /// Something has left its braking room.
    void Miss(Ref<OverlapShape> other);
    void StartMoving();
    /// Hands it back to the pool.
    void ResetCar();

    void EveryFrame() override;

private:
    /// The car of its lane whose back it touches, or none.
    Ref<Game_Crosvel_Car> CarAhead() const;
    float Pace() const;
    void ShineAhead();
    /// Beside the road, where its points hide no car and no light.
    Vec3 PointsPlace() const;
    void MeetStopLine(Ref<Game_Crosvel_TrafficTrigger> line);
    void MeetCar(Ref<Game_Crosvel_Car> other, Ref<OverlapShape> part);
    void Stop();
    void WaitingBar();
    void Spin();
    Routine PrepareToMove();

    /// The road's edges, from its lane. Points are shown beyond the first if they can.
    std::array<Vec2, 2> verges;
    /// It is queued, or has crashed.
    bool b_collide = false;
    bool b_waitToMove = false;
    bool crashed = false;
    /// It is started after this one.
    Ref<Game_Crosvel_Car> c_backcar;
    float f_waitFill = 0;
    float f_deductTimer = 0;
};

/// A template for the pool.
Ref<Object> AddCrosvelCar(Ref<Object> parent, Ref<Game_Crosvel> game, int number);
