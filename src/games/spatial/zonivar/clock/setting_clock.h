#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/input/pointer.h"

class Label;
class Picture;

/// A clock whose hands are turned by a finger. It keeps one time of day, which both hands move.
class SettingClock : public Component {
public:
    /// The minutes that a hand stands for with each degree.
    static constexpr float HOUR_HAND = 2;
    static constexpr float MINUTE_HAND = 1.0f / 6;

    Ref<Object> r_hour;
    Ref<Object> r_min;
    /// Its colour tells the two halves of the day apart.
    Ref<Picture> plate;
    Ref<Label> dayPart;
    /// The minute that it shows has changed.
    Event<> turned;
    /// A hand has been let go.
    Event<Ref<Object>> released;

    /// Minutes since midnight.
    int Time() const;
    /// To six in the morning.
    void Reset();
    /// The shorter way round, in little more than a second.
    Routine RunTo(int minutes);

    void Grab(Ref<Object> hand, const Pointer& pointer);
    void DragUpdate(float minutesPerDegree, const Pointer& pointer);
    void ClearDrag();

private:
    void SetTime(float minutes);
    /// Degrees clockwise from twelve.
    float AngleOf(const Pointer& pointer) const;

    Ref<Object> heldHand;
    float time = 0;
    float lastAngle = 0;
};

Ref<SettingClock> AddSettingClock(Ref<Object> parent, Vec2 at);
