#pragma once

#include <string>
#include <vector>

#include "engine/text/date_time.h"

struct CountedPlay;

enum class GraphMode { Daily, Weekly, Monthly };

/// A day, a week or a month of the progress chart, and what was played in it.
struct ChartPeriod {
    static constexpr int NUM_DAYS = 30;
    static constexpr int NUM_WEEKS = 12;
    static constexpr int NUM_MONTHS = 12;

    /// Midnight of its first and its last day.
    DateTime first;
    DateTime last;
    std::string label;

    int playCount = 0;
    int highestLevel = 0;
    /// The game in which that level was played; of several, the first in the catalogue.
    int gameId = -1;

    /// The periods up to the present one, which comes last, with the plays of the games that train a component.
    /// Weeks begin on Sunday.
    static std::vector<ChartPeriod> Read(GraphMode mode, int category);

private:
    void Count(const CountedPlay& play);
};
