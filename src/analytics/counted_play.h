#pragma once

#include <vector>

#include "engine/text/date_time.h"

/// A play as the progress tab counts it.
struct CountedPlay {
    int gameId = 0;
    int level = 0;
    /// Midnight of the local day on which it was completed.
    DateTime day;

    /// From one local day to another, both included, in a single query. Games that the catalogue lacks or that this
    /// edition hides are left out.
    static std::vector<CountedPlay> Between(DateTime first, DateTime last);
    /// No more are about to arrive: the records have been synchronised, or the app is offline.
    static bool AreReady();
};
