/*
 * Deals a round that gets harder with the level, and measures a set clock against its answer. The
 * answer follows from the departure, the two offsets and whether there is a trip, and the grade
 * and the hints are worked out from it on a day that wraps at 1440 minutes. Times passed in must
 * lie from 0 to 1439.
 */
#include "games/spatial/zonivar/rules/time_question.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <cstdlib>

#include "engine/core/chance.h"
#include "engine/math/maths.h"
#include "shell/localization/localized.h"

namespace {

// By these the bounds of the draws grow with each level.
constexpr float I_TIMEFORMAT = 1;
constexpr float I_MINTIMEFORMAT = 0.5f;
constexpr float I_QUESFORMAT = 0.4f;
constexpr float I_MINQUESFORMAT = 0.1f;

/// Of the long hand's two ways round, one of fewer minutes is seen to be the shorter.
constexpr int PLAINLY_SHORTER = 25;

/// Some languages name the part of the day where English says AM or PM.
struct DayPart {
    int untilHour;
    const char* wholeHourKey;
    const char* timeKey;
    /// Of its name alone.
    const char* key;

    static const DayPart& At(int hour);
};

// Sorted by the hour at which each part ends, as the search in At needs.
constexpr std::array<DayPart, 6> DAY_PARTS = {{
    {5, "Zonivar_HourNight", "Zonivar_TimeNight", "Zonivar_Night"},
    {10, "Zonivar_HourMorning", "Zonivar_TimeMorning", "Zonivar_Morning"},
    {12, "Zonivar_HourForenoon", "Zonivar_TimeForenoon", "Zonivar_Forenoon"},
    {13, "Zonivar_HourNoon", "Zonivar_TimeNoon", "Zonivar_Noon"},
    {18, "Zonivar_HourAfternoon", "Zonivar_TimeAfternoon", "Zonivar_Afternoon"},
    {24, "Zonivar_HourEvening", "Zonivar_TimeEvening", "Zonivar_Evening"},
}};

// Takes the first part that ends after the hour, so 12 is still noon and 13 is afternoon. An hour
// of 24 or more would run past the table.
const DayPart& DayPart::At(int hour) { return *std::ranges::upper_bound(DAY_PARTS, hour, {}, &DayPart::untilHour); }

// With a step of 0.4 and a cap of 2, level 2 gives 0, level 3 gives 1, and from level 5 on it
// stays at 2.
int Bound(float step, int level, float cap) { return Truncate(std::min(step * static_cast<float>(level), cap)); }

}  // namespace

TimeQuestion TimeQuestion::Deal(const std::vector<City>& cities, int level) {
    TimeQuestion question{.from = Chance::OneOf(cities)};
    std::vector<City> elsewhere = cities;
    // The first city goes along with its whole zone, so it can't be drawn twice.
    std::erase_if(elsewhere, [&](const City& city) { return city.offset == question.from.offset; });
    question.to = Chance::OneOf(elsewhere);

    question.format =
        static_cast<TimeFormat>(Chance::Between(Bound(I_MINTIMEFORMAT, level, 1), Bound(I_TIMEFORMAT, level, 4)));
    question.departure = 60 * Chance::Below(23);
    // Only these two formats write minutes in TextOf, so the others must keep to the full hour.
    if (question.format == HOUR12 || question.format == HOUR24) question.departure += Chance::Below(59);
    question.b_travelCountry = Chance::Between(Bound(I_MINQUESFORMAT, level, 2), Bound(I_QUESFORMAT, level, 2)) == 1;
    return question;
}

int TimeQuestion::Difference() const { return b_travelCountry ? Truncate(to.offset - from.offset) : 0; }

// Two days are added because a remainder keeps its sign in C++. From GMT +8 at 2:00 to GMT -3, 120
// - 660 + 2880 is 2340, which leaves 900, or 15:00.
int TimeQuestion::TimeThere() const { return (departure + 60 * Truncate(to.offset - from.offset) + 2 * DAY) % DAY; }

int TimeQuestion::MinutesOff(int time) const {
    // 23:50 and 0:10 are 1420 minutes apart one way and 20 the other, so 20 counts.
    const int apart = std::abs(Answer() - time);
    return std::min(apart, DAY - apart);
}

TimeQuestion::Grade TimeQuestion::GradeOf(int time) const {
    const int off = MinutesOff(time);
    if (off < 2) return {EXACT_POINTS, "Zonivar_Impressive"};
    if (off < 10) return {70, "Zonivar_Good"};
    if (off < 15) return {30, "Zonivar_Average"};
    return {-50, "Zonivar_Poor"};
}

bool TimeQuestion::ShorterWayIsRight(int time) const { return MinutesOff(time) < PLAINLY_SHORTER; }

bool TimeQuestion::LongHandMustGoForward(int time) const {
    // For 8:45, the short hand may be left on the 8 or a little before it, with less than a round to go.
    const int ahead = (Answer() - time + DAY) % DAY;
    // For 8:10 the limit is 40: a clock at 7:40, 30 minutes behind, must go forward, but one at
    // 7:25, 45 behind, need not.
    return ahead >= PLAINLY_SHORTER && ahead < std::min(60, Answer() % 60 + 30);
}

bool TimeQuestion::OnlyHalfIsWrong(int time) const {
    const int otherHalf = (time + DAY / 2) % DAY;
    // For 20:03, a clock at 8:00 is right but for its half, as 20:00 earns 70 points. Without the
    // first test, 0:02 would pass for 11:58 too, though both are in the morning.
    return IsMorning(time) != IsMorning(Answer()) && GradeOf(otherHalf).points > 0;
}

std::string TimeQuestion::TextOf(int time) const {
    const int hour = time / 60;
    if (format == HOUR24) return fmt::format("{:02} : {:02}", hour, time % 60);
    // HOUR24 has returned by now, so its midnight stays in digits.
    if (time == 0) return Localized(format == HOUR12 ? "Zonivar_TwelveMidnight" : "Zonivar_Midnight");

    const int onTheDial = hour > 12 ? hour - 12 : hour;
    const DayPart& part = DayPart::At(hour);
    if (format != HOUR12) return Localized(part.wholeHourKey, std::to_string(onTheDial));
    return Localized(part.timeKey, fmt::format("{} : {:02}", onTheDial, time % 60));
}

std::string TimeQuestion::DayPartOf(int time) { return Localized(DayPart::At(time / 60).key); }
