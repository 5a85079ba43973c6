#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>

#include "engine/text/date_time.h"
#include "records/util.h"

/// What a user has really played, noted outside the app. It holds no pointers, so that processes can share it.
class Diary {
public:
    static constexpr size_t MOST_PLAYS = 1000;

    struct Play {
        /// When the level ended, in milliseconds since 1970.
        int64_t completed;
        int points;
        /// The hash of its event file.
        size_t events;

        std::string CompletionText() const { return DateTime::FromUnixMilliseconds(completed).Format(UTC_TIME_FORMAT); }
    };

    static size_t HashOf(const std::string& eventFile) { return std::hash<std::string>()(eventFile); }

    void Note(const Play& play) {
        plays.at(count) = play;
        ++count;
    }
    std::span<const Play> Plays() const { return {plays.data(), count}; }

private:
    std::array<Play, MOST_PLAYS> plays;
    size_t count = 0;
};
