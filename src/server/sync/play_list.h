#pragma once

#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/text/date_time.h"
#include "records/rows/gamescore.h"

/// The plays that one side of a synchronisation holds, the device or the server. A play is known by its game and its
/// completion time. Only those that were started within the span of days are compared.
class PlayList {
public:
    /// Both are UTC, and belong to the span.
    PlayList(DateTime startdate, DateTime endDate);

    /// A play that is there already is not added again.
    void Add(Gamescore play);
    const std::vector<Gamescore>& All() const { return plays; }
    bool Has(const Gamescore& play) const { return known.contains({play.gameId, play.completionDate}); }
    /// Whether `other` lacks this list's play.
    bool IsMissingIn(const PlayList& other, const Gamescore& play) const;

    const DateTime from;
    const DateTime to;
    /// All that the side holds has been added.
    bool isComplete = false;

private:
    std::string fromText;
    std::string toText;
    std::vector<Gamescore> plays;
    std::set<std::pair<int, std::string>> known;
};
