#pragma once

#include <vector>

#include "records/rows/gamescore.h"

/// The last few plays of a level, which averages and bars are made from.
class RecentPlays {
public:
    static constexpr int COUNT = Gamescore::AVERAGED;

    /// At most `COUNT`.
    static std::vector<Gamescore> Of(int gameID, int level);
    /// The records have been synchronised and the progress loaded from them, so a chart drawn now is complete.
    static bool AreLoaded();
};
