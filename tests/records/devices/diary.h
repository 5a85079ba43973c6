#pragma once

#include <array>
#include <cstdint>
#include <span>

/// What a user has really played, noted outside the app. It holds no pointers, so that processes can share it.
class Diary {
public:
    struct Play {
        /// When the level ended, in milliseconds since 1970.
        int64_t completed;
        int points;
        /// The hash of its event file.
        size_t events;
    };

    void Note(const Play& play) {
        plays.at(count) = play;
        ++count;
    }
    std::span<const Play> Plays() const { return {plays.data(), count}; }

private:
    std::array<Play, 1000> plays;
    size_t count = 0;
};
