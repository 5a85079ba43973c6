#pragma once

#include <array>
#include <map>
#include <string>
#include <utility>

#include "engine/core/component.h"
#include "engine/input/pointer.h"
#include "games/decision/calendro/rules/month_data.h"

class HorizontalScrollSnap;
class Label;
class Picture;

/// A day of the month on show, on which appointments are dropped.
class Game_Calendro_DateButton : public Component {
public:
    Ref<Picture> cell;
    Ref<Label> numberTxt;
    /// What has been dropped on it.
    Ref<Picture> pin;
    /// Darkens a day that has an appointment, as a hint.
    Ref<Picture> shade;
    Ref<Object> ring;
    int i_dateNum = 0;
    int i_monthNum = 0;
};

/// This year's calendar: one month's page below a strip of all twelve.
class WallCalendar : public Component {
public:
    Ref<HorizontalScrollSnap> sliderMonth;
    std::array<Ref<Game_Calendro_DateButton>, MonthData::WEEK * MonthData::MOST_ROWS> days;
    /// The sheet is longer where a month needs it. That row never has more than two days.
    Ref<Object> sixthWeek;
    /// Room for a line of text below the fifth week, beside the days of the sixth.
    Ref<Object> footnote;

    /// Unmarked, at January.
    void GenerateMonths(int ofYear);
    void UpdateMonth();
    /// A sideways swipe over the days turns one month.
    void TurnPage(const Pointer& swipe);
    /// The day keeps that picture, also while other months are shown.
    void Mark(Ref<Game_Calendro_DateButton> day, const std::string& image);
    /// Rings the day that the object is, and no other.
    void Hover(Ref<Object> over);
    /// None unless its month is on show.
    Ref<Game_Calendro_DateButton> Day(int month, int date) const;

private:
    int year = 1;
    /// By month and day.
    std::map<std::pair<int, int>, std::string> marks;
};

/// It hangs down from `top`. Each day has a `TouchArea`.
Ref<WallCalendar> AddWallCalendar(Ref<Object> parent, Vec2 top);
