/*
 * Turns drags on two hands into one time of day and shows it. AddHand ties each grip to Grab,
 * DragUpdate and ClearDrag, which need that order, as Grab sets the hand and the angle that the
 * others start from. Every change goes through SetTime, which places both hands and colours the
 * plate; turned is raised by DragUpdate and RunTo, but not by Reset.
 */
#include "games/spatial/zonivar/clock/setting_clock.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/ease.h"
#include "engine/controls/touch_area.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"
#include "games/spatial/zonivar/rules/time_question.h"
#include "shell/kit/kit.h"

namespace {

constexpr float DIAL_SIZE = 620;
constexpr float KNOB = 96;
constexpr float RING_WIDTH = 12;
// From the middle. The knobs go round on either side of the numbers, and the long hand's leaves the minutes free.
constexpr float HOUR_RADIUS = 104;
constexpr float NUMBER_RADIUS = 180;
constexpr float MINUTE_RADIUS = 234;

/// Gives the hand, which turns about the middle. Its knob is its end, and gets a ring of the given size while it is
/// held.
Ref<Object> AddHand(Ref<SettingClock> clock, const std::string& name, float length, float ring,
                    float minutesPerDegree) {
    auto hand = clock->object->AddChild(name + "Hand");
    auto grip =
        AddBox(hand, "Grip", Color::Clear, 0, {.size = {KNOB, length + KNOB / 2}, .pivot = Vec2(0.5f, 0)})->object;
    // The shift keeps the ring centred on the knob whatever its size: 86 gives −5 and 108 gives 6.
    auto highlight =
        AddShape(grip, "Highlight", Palette::Sun, Picture::ROUND,
                 {.at = {0, (ring - KNOB) / 2}, .size = Vec2(ring), .anchors = Anchors::Top, .active = false});
    highlight->stroke = RING_WIDTH;
    AddShape(hand, "Picture", Color::White, 0, {.size = {KNOB, DIAL_SIZE}})->image =
        "./art/" + Strings::Lower(name) + "_hand.svg";
    AddBox(grip, name + "Knob", Color::Clear, 0, {.size = Vec2(KNOB), .anchors = Anchors::Top});

    auto touch = grip->Add<TouchArea>();
    touch->pressed += {clock, &SettingClock::Grab, hand};
    touch->dragged += {clock, &SettingClock::DragUpdate, minutesPerDegree};
    touch->released += {clock, &SettingClock::ClearDrag};
    return hand;
}

/// Hangs below the dial, out of the long hand's way.
void AddDayPartPlate(Ref<SettingClock> clock) {
    clock->plate = AddShape(clock->object, "DayPartPlate", Palette::White, Picture::ROUND,
                            {.at = {0, -44 - DIAL_SIZE / 2}, .size = {404, 72}});
    AddShape(clock->plate->object, "Rim", Palette::BaseDark, Picture::ROUND, Filling())->stroke = Measure::HAIRLINE;
    clock->dayPart = AddValue(clock->plate->object, "DayPart", "", TypeStyle::Heading.Sized(46).OneLine(), Filling());
}

}  // namespace

// The time can round up to a full day: 1439.7 gives 1440, which the remainder turns into 0.
int SettingClock::Time() const { return RoundToEven(time) % TimeQuestion::DAY; }

void SettingClock::Reset() { SetTime(6 * 60); }

Routine SettingClock::RunTo(int minutes) {
    constexpr float SECONDS = 1.2f;
    const float from = time;
    // This lies between −720 and 720, so from 23:00 to 1:00 it is 120 minutes forward and not 1320
    // back.
    const float way = std::remainder(static_cast<float>(minutes) - from, static_cast<float>(TimeQuestion::DAY));
    // The long hand goes round once at most, as more would only flicker.
    const float sparedHours = std::max(std::trunc(std::abs(way) / 60) - 1, 0.0f);
    for (float progress = 0; progress < 1;) {
        progress = Clamp01(progress + Clock::FrameTime() / SECONDS);
        const float done = Eased(Ease::Smooth, progress);
        SetTime(from + way * done);
        // Replaces the rotation that SetTime has just set, so it must come after it. Over 300
        // minutes, 4 hours are spared and the long hand turns by 60 minutes only. Whole hours are
        // whole turns, so it still ends on the right minute.
        r_min->rotation = -(time - std::copysign(60 * sparedHours, way) * done) / MINUTE_HAND;
        turned();
        co_await NextFrame();
    }
}

void SettingClock::Grab(Ref<Object> hand, const Pointer& pointer) {
    heldHand = hand;
    hand->FindBelow("Highlight")->Show();
    lastAngle = AngleOf(pointer);
}

void SettingClock::ClearDrag() {
    heldHand->FindBelow("Highlight")->Hide();
    released(heldHand);
}

void SettingClock::DragUpdate(float minutesPerDegree, const Pointer& pointer) {
    // The angle jumps between 180 and −180 at the bottom of the dial: from 179 to −179 the
    // difference is −358, which becomes 2. As only the change counts, a hand does not leap to the
    // finger that grabs it.
    const float shortestTurn = std::remainder(AngleOf(pointer) - lastAngle, 360.0f);
    lastAngle = AngleOf(pointer);
    // Slow drags add fractions of a minute to the time, and turned waits until the rounded minute
    // differs.
    const int before = Time();
    SetTime(time + shortestTurn * minutesPerDegree);
    if (Time() != before) turned();
}

void SettingClock::SetTime(float minutes) {
    time = Repeat(minutes, TimeQuestion::DAY);
    // Clockwise is negative: 3:00 gives −90.
    r_hour->rotation = -time / HOUR_HAND;
    r_min->rotation = -Repeat(time, 60) / MINUTE_HAND;
    const bool isMorning = TimeQuestion::IsMorning(Time());
    plate->color = isMorning ? Palette::White : Palette::Deep;
    dayPart->color = isMorning ? Palette::Ink : Palette::White;
    dayPart->text = TimeQuestion::DayPartOf(Time());
}

float SettingClock::AngleOf(const Pointer& pointer) const {
    const Vec2 place = pointer.PositionIn(object);
    // With x before y the angle starts at twelve and grows clockwise: a pointer at three o'clock
    // gives 90.
    return Degrees(std::atan2(place.x, place.y));
}

Ref<SettingClock> AddSettingClock(Ref<Object> parent, Vec2 at) {
    auto dial = AddShape(parent, "Clock", Color::White, 0, {.at = at, .size = Vec2(DIAL_SIZE)});
    dial->image = "./art/dial.svg";
    auto clock = dial->object->Add<SettingClock>();
    clock->r_min = AddHand(clock, "Minute", MINUTE_RADIUS, 86, SettingClock::MINUTE_HAND);
    // The short hand comes second, and so lies over the long one where they meet.
    clock->r_hour = AddHand(clock, "Hour", HOUR_RADIUS, 108, SettingClock::HOUR_HAND);
    // Over the hands, so that none is hidden.
    for (int hour = 1; hour <= 12; ++hour) {
        const float angle = Radians(30.0f * hour);
        AddValue(dial->object, "Number", std::to_string(hour), TypeStyle::Heading.Sized(48),
                 {.at = NUMBER_RADIUS * Vec2(std::sin(angle), std::cos(angle))});
    }
    AddShape(dial->object, "Hub", LookOf(TarvelComponent::Memory).edge, Picture::ROUND, {.size = {36, 36}});
    AddDayPartPlate(clock);
    return clock;
}
