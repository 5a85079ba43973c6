#pragma once

#include <string>
#include <vector>

#include "games/spatial/zonivar/rules/city.h"

/// A round of Time Zones: the time in one city, and perhaps a trip to another. Times are minutes since midnight.
struct TimeQuestion {
    static constexpr int DAY = 24 * 60;
    static constexpr int SUNRISE = 6 * 60;
    static constexpr int SUNSET = 19 * 60;
    static constexpr int EXACT_POINTS = 100;
    enum TimeFormat { OCLOCK, HOUR12, HOUR24, MINTOHOUR };

    /// What an answer earns.
    struct Grade {
        int points;
        const char* key;
    };

    City from;
    City to;
    /// The time is asked for at the destination.
    bool b_travelCountry = false;
    int departure = 0;
    TimeFormat format = OCLOCK;

    /// The cities must lie in two zones at least.
    static TimeQuestion Deal(const std::vector<City>& cities, int level);

    /// In whole hours, cut towards zero.
    int Difference() const;
    /// In the second city, whether or not there is a trip.
    int TimeThere() const;
    /// Whose time is asked for.
    const City& Place() const { return b_travelCountry ? to : from; }
    int Answer() const { return b_travelCountry ? TimeThere() : departure; }
    /// The shorter way round.
    int MinutesOff(int time) const;
    Grade GradeOf(int time) const;
    /// The long hand's shorter way leads to the answer.
    bool ShorterWayIsRight(int time) const;
    /// Turned back, it would take the hour along.
    bool LongHandMustGoForward(int time) const;
    /// The two halves of the day are easily mistaken for each other.
    bool OnlyHalfIsWrong(int time) const;
    /// In the round's format.
    std::string TextOf(int time) const;
    /// Whether a time is in the morning or in the afternoon, as the language puts it.
    static std::string DayPartOf(int time);
    static bool IsMorning(int time) { return time < DAY / 2; }
    static bool IsByDay(int time) { return time >= SUNRISE && time <= SUNSET; }
};
