#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// The distance between two readings of a clock.
struct TimeSpan {
    int64_t milliseconds = 0;

    /// Whole days, cut towards zero.
    int Days() const { return static_cast<int>(milliseconds / 86'400'000); }
    double TotalHours() const { return TotalMinutes() / 60; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalSeconds() const { return static_cast<double>(milliseconds) / 1000; }
    auto operator<=>(const TimeSpan&) const = default;
};

/// What a calendar and a clock show, to the millisecond, in the years 1 to 9999. It does not know its time zone:
/// `ToLocal` and `ToUtc` convert when told to. Arithmetic stops at the ends of the range.
class DateTime {
public:
    /// The earliest reading, 0001-01-01 00:00:00.
    DateTime() = default;
    /// Parts beyond their range carry over; `IsValidDate` tells beforehand.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    /// This frame's reading of the wall clock.
    static DateTime UtcNow();
    static DateTime Now();
    /// Local midnight.
    static DateTime Today();
    /// The zone of `Now`, `ToLocal` and `ToUtc`: "Asia/Singapore", "+08:00", "UTC", or "" for the system's.
    /// An unknown one changes nothing and gives false.
    static bool SetTimeZone(const std::string& zone);

    static DateTime FromUnixMilliseconds(int64_t milliseconds);
    /// Reads year, month and day separated by "-" or "/", with or without leading zeros, then perhaps "T" or a
    /// blank, a time with or without seconds and fraction, and "Z" or an offset. A text with an offset gives UTC, any
    /// other the reading as written. Blanks and double quotes around it are skipped.
    static std::optional<DateTime> Parse(std::string_view text);
    /// Reads what `Format` writes with the same pattern of numbers.
    static std::optional<DateTime> ParseExact(std::string_view text, std::string_view pattern);

    static bool IsValidDate(int year, int month, int day);
    static int DaysInMonth(int year, int month);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int Millisecond() const;
    /// 0 is Sunday, 6 Saturday.
    int DayOfWeek() const;
    /// Midnight of the same day.
    DateTime Date() const;
    int64_t UnixMilliseconds() const { return sinceEpoch; }

    DateTime AddMilliseconds(int64_t count) const;
    DateTime AddSeconds(int64_t count) const;
    DateTime AddMinutes(int count) const;
    DateTime AddHours(int count) const;
    DateTime AddDays(int count) const;
    /// A day that the new month lacks becomes its last.
    DateTime AddMonths(int count) const;
    DateTime AddYears(int count) const;

    /// Takes this reading as UTC.
    DateTime ToLocal() const;
    /// Takes this reading as local time.
    DateTime ToUtc() const;

    /// Fills in yyyy yy, MMMM MMM MM M, dddd ddd dd d, HH H, hh h, mm m, ss s, f to fffffff and tt (names in English).
    /// Everything else, and whatever stands in single quotes, is copied: "yyyy-MM-ddTHH:mm:ssZ".
    std::string Format(std::string_view pattern) const;

    TimeSpan operator-(DateTime earlier) const { return {sinceEpoch - earlier.sinceEpoch}; }
    auto operator<=>(const DateTime&) const = default;

private:
    static constexpr int64_t EARLIEST = -62'135'596'800'000;
    static constexpr int64_t LATEST = 253'402'300'799'999;

    int64_t sinceEpoch = EARLIEST;
};
