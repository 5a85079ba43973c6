/*
 * Does calendar arithmetic on a single number, the milliseconds since 1970. The constructor makes
 * it from the parts with StartOfMonth, and the getters take it apart again by floor division and
 * the calendar of std::chrono. Results pass through FromUnixMilliseconds, which holds them within
 * the years 1 to 9999. A change of zone only shifts the number by the offset that GLib gives, so
 * nothing in a DateTime tells local time from UTC.
 */
#include "engine/text/date_time.h"

#include <glib.h>

#include <algorithm>
#include <chrono>
#include <memory>
#include <mutex>

#include "engine/core/clock.h"

namespace chrono = std::chrono;

namespace {

constexpr int64_t SECOND = 1000;
constexpr int64_t MINUTE = 60 * SECOND;
constexpr int64_t HOUR = 60 * MINUTE;
constexpr int64_t DAY = 24 * HOUR;
constexpr int LAST_YEAR = 9999;

// The % of C++ cuts towards zero, which would give negative hours before 1970. Here -1 divided by
// DAY leaves 86,399,999 with the quotient -1, that is, the last millisecond of the day before. The
// divisor must be positive.
int64_t FloorRemainder(int64_t value, int64_t divisor) { return (value % divisor + divisor) % divisor; }
int64_t FloorQuotient(int64_t value, int64_t divisor) { return (value - FloorRemainder(value, divisor)) / divisor; }

chrono::sys_days DayOf(int64_t sinceEpoch) { return chrono::sys_days(chrono::days(FloorQuotient(sinceEpoch, DAY))); }
chrono::year_month_day CalendarOf(int64_t sinceEpoch) { return DayOf(sinceEpoch); }

/// Milliseconds from 1970 to the start of a month, which may lie outside 1 to 12.
int64_t StartOfMonth(int year, int64_t month) {
    // Month 13 of 2024 becomes January 2025, and month 0 becomes December 2023. The clamp keeps
    // the year within what chrono::year can hold, yet leaves it room beyond both ends, so that a
    // date too early or too late is still seen as such and cut later.
    auto carried = static_cast<int>(std::clamp<int64_t>(year + FloorQuotient(month - 1, 12), -1, LAST_YEAR + 2));
    chrono::sys_days first = chrono::year(carried) / static_cast<int>(FloorRemainder(month - 1, 12) + 1) / 1;
    return first.time_since_epoch().count() * DAY;
}

/// The zone that was set, or else the system's. That one changes on a journey, and reading it takes long, so it is read
/// anew each second, by a clock that nobody sets. Any thread may ask, and holds the zone that it was given.
class LocalZone {
public:
    using Zone = std::shared_ptr<GTimeZone>;

    static Zone Get() {
        const std::lock_guard lock(mutex);
        const auto now = chrono::steady_clock::now();
        // nextReading starts at the clock's zero, so the first call reads the zone. While a zone
        // is chosen the system's is not read at all.
        if (!chosen && now >= nextReading) {
            // GLib hands over a reference here, and the shared pointer gives it back when the last
            // holder lets go.
            system = Zone(g_time_zone_new_local(), g_time_zone_unref);
            nextReading = now + chrono::seconds(1);
        }
        return chosen ? chosen : system;
    }

    /// None for the system's.
    static void Set(Zone zone) {
        const std::lock_guard lock(mutex);
        chosen = std::move(zone);
    }

private:
    static inline std::mutex mutex;
    static inline Zone chosen;
    static inline Zone system;
    static inline chrono::steady_clock::time_point nextReading;
};

}  // namespace

// Day 1 is the start of the month, so one DAY is taken off; day 0 of March 2024 is thus 29
// February. The constants are int64_t, which keeps the products from overflowing an int.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond)
    : DateTime(FromUnixMilliseconds(StartOfMonth(year, month) + day * DAY - DAY + hour * HOUR + minute * MINUTE +
                                    second * SECOND + millisecond)) {}

DateTime DateTime::UtcNow() { return FromUnixMilliseconds(Clock::WallTime()); }
DateTime DateTime::Now() { return UtcNow().ToLocal(); }
DateTime DateTime::Today() { return Now().Date(); }

bool DateTime::SetTimeZone(const std::string& zone) {
    if (zone.empty()) {
        LocalZone::Set(nullptr);
        return true;
    }
    // Gives null for an unknown name, where g_time_zone_new would quietly fall back to UTC.
    GTimeZone* found = g_time_zone_new_identifier(zone.c_str());
    if (found) LocalZone::Set({found, g_time_zone_unref});
    return found != nullptr;
}

// The clamp keeps the number small enough for the sums in the other methods.
DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds) {
    DateTime reading;
    reading.sinceEpoch = std::clamp(milliseconds, EARLIEST, LATEST);
    return reading;
}

// The month's length is asked for last, once year and month are known to be in range.
bool DateTime::IsValidDate(int year, int month, int day) {
    return year >= 1 && year <= LAST_YEAR && month >= 1 && month <= 12 && day >= 1 && day <= DaysInMonth(year, month);
}

// December asks for the start of month 13, which StartOfMonth carries into the next year, even
// after 9999. The int64_t keeps month + 1 from overflowing.
int DateTime::DaysInMonth(int year, int month) {
    return static_cast<int>((StartOfMonth(year, month + int64_t{1}) - StartOfMonth(year, month)) / DAY);
}

int DateTime::Year() const { return static_cast<int>(CalendarOf(sinceEpoch).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(sinceEpoch).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(sinceEpoch).day())); }
int DateTime::Hour() const { return static_cast<int>(FloorRemainder(sinceEpoch, DAY) / HOUR); }
int DateTime::Minute() const { return static_cast<int>(FloorRemainder(sinceEpoch, HOUR) / MINUTE); }
int DateTime::Second() const { return static_cast<int>(FloorRemainder(sinceEpoch, MINUTE) / SECOND); }
int DateTime::Millisecond() const { return static_cast<int>(FloorRemainder(sinceEpoch, SECOND)); }
int DateTime::DayOfWeek() const { return static_cast<int>(chrono::weekday(DayOf(sinceEpoch)).c_encoding()); }
DateTime DateTime::Date() const { return AddMilliseconds(-FloorRemainder(sinceEpoch, DAY)); }

DateTime DateTime::AddMilliseconds(int64_t count) const {
    // No step longer than the whole range can matter, and cutting it there keeps the sum from
    // overflowing.
    return FromUnixMilliseconds(sinceEpoch + std::clamp(count, EARLIEST - LATEST, LATEST - EARLIEST));
}

DateTime DateTime::AddSeconds(int64_t count) const {
    // Clamped before the multiplication, which could overflow otherwise; a count that large leaves
    // the range anyway.
    return AddMilliseconds(std::clamp(count, -LATEST, LATEST) * SECOND);
}

DateTime DateTime::AddMinutes(int count) const { return AddMilliseconds(count * MINUTE); }
DateTime DateTime::AddHours(int count) const { return AddMilliseconds(count * HOUR); }
DateTime DateTime::AddDays(int count) const { return AddMilliseconds(count * DAY); }

// The month may leave 1 to 12, as DaysInMonth and the constructor both carry it. 31 January 2024
// plus one month asks for month 2 and gets min(31, 29), the 29th.
DateTime DateTime::AddMonths(int count) const {
    int month = Month() + std::clamp(count, -12 * LAST_YEAR, 12 * LAST_YEAR);
    return {Year(), month, std::min(Day(), DaysInMonth(Year(), month)), Hour(), Minute(), Second(), Millisecond()};
}

DateTime DateTime::AddYears(int count) const { return AddMonths(12 * std::clamp(count, -LAST_YEAR, LAST_YEAR)); }

DateTime DateTime::ToLocal() const {
    const LocalZone::Zone zone = LocalZone::Get();
    // GLib counts in seconds, and rounding down keeps a reading before 1970 in its own second.
    int interval = g_time_zone_find_interval(zone.get(), G_TIME_TYPE_UNIVERSAL, FloorQuotient(sinceEpoch, SECOND));
    return AddSeconds(g_time_zone_get_offset(zone.get(), interval));
}

DateTime DateTime::ToUtc() const {
    const LocalZone::Zone zone = LocalZone::Get();
    gint64 seconds = FloorQuotient(sinceEpoch, SECOND);
    // When clocks are set back, an hour of local time occurs twice; a reading in it is taken as
    // standard time.
    int interval = g_time_zone_adjust_time(zone.get(), G_TIME_TYPE_STANDARD, &seconds);
    return AddSeconds(-g_time_zone_get_offset(zone.get(), interval));
}
