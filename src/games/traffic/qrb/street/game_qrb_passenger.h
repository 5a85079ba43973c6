#pragma once

#include <string>

#include "engine/core/component.h"

class Game_NMRA_Character;
class Label;
class OpacityGroup;

enum class Passenger_State { Idle, MoveToBus, QueueBack, CompletedMovement };

/// Someone who walks into the queue, shows for a while which bus they want, and boards it or gets angry.
class Game_QRB_Passenger : public Component {
public:
    /// The queue's points, from the farthest from the bus (1) to the nearest.
    static constexpr int POINTS = 8;

    // Set by `AddPassenger`
    Ref<Game_NMRA_Character> person;
    Ref<OpacityGroup> bubble;
    Ref<Label> textObj;

    int i_busTaking = 0;
    int i_startPointNum = 1;
    /// `Idle` from the first step towards the queue on.
    Passenger_State c_state = Passenger_State::Idle;
    /// A wanted bus has gone by.
    bool b_angry = false;
    bool b_scoreAdded = false;

    /// A new person sets off for that point, and shows the number for so many seconds once there.
    void Reset(int point, int busNumber, float f_NumTimer);
    /// So lately that nobody could have rung for its bus in time.
    bool HasJustCome() const;
    /// To a place in the world.
    void MoveToBus(Vec3 doorstep);
    void QueueBack();
    /// The first time it shows its number again; the second time it leaves, and goes back to the pool.
    void GetAngry();

private:
    Routine Board();
    Routine WalkBack();
    Routine WalkAway();
    Routine ShowBubble(std::string text, float seconds);
    /// The target's z is a scale, as a person seems to grow on the way to the viewer.
    Vec3 PlaceInQueue() const;
    Seconds Walk(Vec3 target, float seconds);
    Seconds WalkToPoint(int point);

    /// The point of the way to the bus that it is walking to.
    int i_pointNum = 1;
    Vec2 busTarget{};
    std::string smile;
    /// The game clock when it set off for the queue.
    float arrivalTime = 0;
};

/// Gives the template, and paints the queue's places on the pavement.
Ref<Object> AddPassenger(Ref<Object> pavement);
