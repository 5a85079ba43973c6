#pragma once

#include "engine/core/component.h"

class Game_NMRA_Character;
class Label;
class OpacityGroup;

enum class Passenger_State { Idle, MoveToBus, QueueBack, CompletedMovement };

/// Someone who walks into the queue, shows for a while which bus they want, and boards it or gets angry.
class Game_QRB_Passenger : public Component {
public:
    /// The queue's points, from the farthest (1) to the nearest.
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
    void MoveToBus();
    void QueueBack();
    /// The first time it shows its number again; the second time it leaves, and goes back to the pool.
    void GetAngry();

private:
    Routine Board();
    Routine WalkBack();
    Routine WalkAway();
    /// Beside the head, or above it.
    void PutBubble(Vec2 direction);
    Routine ShowBubble(std::string text, float seconds);
    Seconds Walk(Vec2 target, float seconds);
    Seconds WalkToLine(int point);

    /// The point of the line along the kerb that it is walking to.
    int i_pointNum = 1;
    /// The game clock when it set off for the queue.
    float arrivalTime = 0;
};

/// Gives the template, and paints the queue's places on the pavement.
Ref<Object> AddPassenger(Ref<Object> pavement);
