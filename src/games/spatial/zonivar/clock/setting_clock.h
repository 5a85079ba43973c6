#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/run.h"
#include "engine/input/pointer.h"

class ButtonLook;

/// A clock whose hands are turned by a finger. It keeps one time of day, which both hands move.
class SettingClock : public Component {
public:
    /// The minutes that a hand stands for with each degree.
    static constexpr float HOUR_HAND = 2;
    static constexpr float MINUTE_HAND = 1.0f / 6;

    Ref<Object> r_hour;
    Ref<Object> r_min;
    /// Gives the minute in figures, above the finger that turns the long hand. The short hand moves the long one as
    /// well, and leaves the bubble beside the dial.
    Ref<Object> minuteBubble;
    /// Names the part of the day. Its colour tells the two halves apart, and a tap changes them.
    Ref<ButtonLook> plate;
    /// Points at the plate, until the clock has passed noon.
    Ref<Object> tapHand;
    /// Nobody has tapped it yet.
    bool plateIsNew = true;
    /// The minute that it shows has changed.
    Event<> turned;
    /// The short hand has been let go.
    Event<> hourSet;

    /// Minutes since midnight.
    int Time() const;
    /// To six in the morning.
    void Reset();
    /// The shorter way round, in little more than a second.
    void RunTo(int minutes);
    /// Once round, to the same time in the other half of the day.
    void ChangeHalf();

    void Grab(Ref<Object> hand, const Pointer& pointer);
    void DragUpdate(float minutesPerDegree, const Pointer& pointer);
    void ClearDrag();

    /// While the hands run by themselves.
    Run run;

private:
    /// A drag meanwhile counts as well.
    Routine RunBy(float minutes, float seconds);
    void SetTime(float minutes);
    void PlaceMinuteBubble();
    /// Degrees clockwise from twelve.
    float AngleOf(const Pointer& pointer) const;

    Ref<Object> heldHand;
    float time = 0;
    float lastAngle = 0;
};

Ref<SettingClock> AddSettingClock(Ref<Object> parent, Vec2 at);
