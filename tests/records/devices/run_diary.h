#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>

#include "engine/text/date_time.h"

/// What a user has really done of the programmes, on whichever device, noted outside the app. A run is known by its
/// start. It holds no pointers, so that processes can share it.
class RunDiary {
public:
    struct Run {
        /// In milliseconds since 1970.
        int64_t start;
        /// How far it has ever been, and how far it was as it was ended, or -1: by days and then by games.
        int furthest;
        int ended;
        /// It was ended with its closing assessment.
        bool isClosed;
    };

    static int64_t StartOf(const std::string& date) {
        return DateTime::Parse(date.starts_with('"') ? date.substr(1, date.size() - 2) : date)
            .value()
            .UnixMilliseconds();
    }
    static int ProgressAfter(int days, int gamesOfToday, int playsOfToday) {
        return 100 * days + (playsOfToday > 0 ? gamesOfToday : 0);
    }

    /// Of a new start, a new run.
    Run& Of(int64_t start) {
        for (Run& run : std::span(runs.data(), count)) {
            if (run.start == start) return run;
        }
        runs.at(count) = {start, 0, -1, false};
        return runs[count++];
    }
    std::span<const Run> Runs() const { return {runs.data(), count}; }

private:
    std::array<Run, 1000> runs;
    size_t count = 0;
};
