/*
 * Writes dates as text and reads them back. Tokens cuts a pattern into fields and literal text;
 * Format gives each piece to Write, and ParseExact gives each to DateReader::Read, so both follow
 * the same pattern rules. Parse uses no pattern but the fixed order in ReadFreely. A DateReader
 * eats its text from the left and carries on after a mismatch, and only Result decides whether
 * there is a date.
 */
#include <fmt/core.h>

#include <algorithm>
#include <vector>

#include "engine/text/date_time.h"
#include "engine/text/strings.h"

namespace {

constexpr std::string_view MONTHS[] = {"January", "February", "March",     "April",   "May",      "June",
                                       "July",    "August",   "September", "October", "November", "December"};
constexpr std::string_view WEEKDAYS[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

/// A piece of a pattern: a run of one field's letter, or text to be copied.
struct Token {
    char field = 0;
    std::string_view text;
};

// The tokens are views into the pattern and must not outlive it. "yyyy-MM" gives a run of y, the
// text "-" and a run of M.
std::vector<Token> Tokens(std::string_view pattern) {
    std::vector<Token> tokens;
    while (!pattern.empty()) {
        size_t length = 1;
        if (pattern[0] == '\'') {
            // For 'at' the closing quote is at 3, the text is the two characters between, and four
            // are removed. Without a closing quote the rest of the pattern is text.
            length = std::min(pattern.find('\'', 1), pattern.size());
            tokens.push_back({.text = pattern.substr(1, length - 1)});
            ++length;
        } else if (Strings::Contains("yMdHhmsft", pattern.substr(0, 1))) {
            length = pattern.find_first_not_of(pattern[0]);
            tokens.push_back({pattern[0], pattern.substr(0, length)});
        } else {
            tokens.push_back({.text = pattern.substr(0, 1)});
        }
        // The length can go past the end, after an unclosed quote or when the last run reaches the
        // end and gives npos.
        pattern.remove_prefix(std::min(length, pattern.size()));
    }
    return tokens;
}

std::string Write(DateTime time, Token token) {
    size_t width = token.text.size();
    // Pads with zeros to the length of the run: 7 gives "7" for M and "07" for MM.
    auto number = [&](int value) { return fmt::format("{:0{}}", value, width); };
    // Three letters give the short name, more give the full one.
    auto name = [&](std::string_view full) { return std::string(width == 3 ? full.substr(0, 3) : full); };
    switch (token.field) {
        case 'y':
            return number(width <= 2 ? time.Year() % 100 : time.Year());
        case 'M':
            return width <= 2 ? number(time.Month()) : name(MONTHS[time.Month() - 1]);
        case 'd':
            return width <= 2 ? number(time.Day()) : name(WEEKDAYS[time.DayOfWeek()]);
        case 'H':
            return number(time.Hour());
        case 'h':
            // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
            return number((time.Hour() + 11) % 12 + 1);
        case 'm':
            return number(time.Minute());
        case 's':
            return number(time.Second());
        case 'f':
            // Seven places, cut and not rounded: 45 milliseconds are "0450000", so ff shows "04".
            return fmt::format("{:03}0000", time.Millisecond()).substr(0, width);
        case 't':
            return time.Hour() < 12 ? "AM" : "PM";
        default:
            return std::string(token.text);
    }
}

/// Takes a date apart from left to right and remembers whether anything was amiss.
class DateReader {
public:
    // Keeps only a view, so the text must outlive the reader.
    explicit DateReader(std::string_view text) : rest(text) {}

    void ReadFreely() {
        year = Number(4, 4);
        Require(SkipOneOf("-/"));
        month = Number(1, 2);
        Require(SkipOneOf("-/"));
        day = Number(1, 2);
        if (SkipOneOf("T ")) ReadTime();
        ReadZone();
    }

    // The run's length is the least number of digits. A run longer than the most that may be read,
    // such as MMM, can't be satisfied, so a pattern with names is refused.
    void Read(Token token) {
        size_t width = token.text.size();
        switch (token.field) {
            case 'y':
                year = width <= 2 ? 2000 + Number(width, 2) : Number(width, 4);
                break;
            case 'M':
                month = Number(width, 2);
                break;
            case 'd':
                day = Number(width, 2);
                break;
            case 'H':
            case 'h':
                hour = Number(width, 2);
                break;
            case 'm':
                minute = Number(width, 2);
                break;
            case 's':
                second = Number(width, 2);
                break;
            case 'f':
                ReadFraction(width, width);
                break;
            default:
                Require(Skip(token.text));
        }
    }

    // Ranges are checked here because the constructor would carry 25 hours into the next day. The
    // offset relies on just that carrying: 01:30+08:00 gives minute 30 - 480 = -450, which is
    // 17:30 of the day before. Text left over also means no date.
    std::optional<DateTime> Result() const {
        bool exists = DateTime::IsValidDate(year, month, day) && hour < 24 && minute < 60 && second < 60;
        if (!sound || !rest.empty() || !exists) return std::nullopt;
        return DateTime(year, month, day, hour, minute - offsetMinutes, second, millisecond);
    }

private:
    // Once false it stays false, so the reading steps need not stop at a mismatch.
    void Require(bool holds) { sound = sound && holds; }

    bool Skip(std::string_view text) {
        if (!rest.starts_with(text)) return false;
        rest.remove_prefix(text.size());
        return true;
    }

    bool SkipOneOf(std::string_view characters) {
        // Stops at the first match, so one character at most is taken.
        return std::ranges::any_of(characters, [&](char c) { return Skip({&c, 1}); });
    }

    std::string Digits(size_t least, size_t most) {
        std::string digits(rest.substr(0, std::min(rest.find_first_not_of("0123456789"), most)));
        Require(digits.size() >= least);
        rest.remove_prefix(digits.size());
        return digits;
    }

    // The leading "0" lets an empty run of digits count as 0, where std::stoi would throw.
    int Number(size_t least, size_t most) { return std::stoi("0" + Digits(least, most)); }

    void ReadFraction(size_t least, size_t most) {
        // Filled up and cut to milliseconds: "5" gives 500, and "1234567" gives 123.
        millisecond = std::stoi((Digits(least, most) + "000").substr(0, 3));
    }

    void ReadTime() {
        hour = Number(1, 2);
        Require(Skip(":"));
        minute = Number(1, 2);
        if (Skip(":")) second = Number(1, 2);
        if (Skip(".")) ReadFraction(1, rest.size());
    }

    void ReadZone() {
        Skip(" ");
        // Noted before SkipOneOf takes the sign away.
        bool behind = rest.starts_with('-');
        if (Skip("Z") || !SkipOneOf("+-")) return;
        int hours = Number(2, 2);
        Skip(":");
        // The minutes may be absent, and so may the colon: "+08", "+0800" and "+08:00" mean the
        // same.
        int minutes = Number(0, 2);
        Require(hours < 24 && minutes < 60);
        offsetMinutes = (behind ? -1 : 1) * (hours * 60 + minutes);
    }

    std::string_view rest;
    bool sound = true;
    int year = 1, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0, millisecond = 0;
    int offsetMinutes = 0;
};

}  // namespace

std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    for (Token token : Tokens(pattern)) text += Write(*this, token);
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    // A named string, because the reader only views it until Result is done.
    std::string bare = Strings::Trim(text, " \t\r\n\"");
    DateReader reader(bare);
    reader.ReadFreely();
    return reader.Result();
}

std::optional<DateTime> DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    DateReader reader(text);
    for (Token token : Tokens(pattern)) reader.Read(token);
    return reader.Result();
}
