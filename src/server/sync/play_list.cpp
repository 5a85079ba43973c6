/*
 * Keeps one side's plays without repeats, and tells which of them the other side lacks.
 */
#include "server/sync/play_list.h"

#include "records/util.h"

PlayList::PlayList(DateTime startdate, DateTime endDate)
    : from(startdate), to(endDate), fromText(from.Format(UTC_TIME_FORMAT)), toText(to.Format(UTC_TIME_FORMAT)) {}

void PlayList::Add(Gamescore play) {
    if (known.emplace(play.gameId, play.completionDate).second) plays.push_back(std::move(play));
}

bool PlayList::IsMissingIn(const PlayList& other, const Gamescore& play) const {
    const std::string& started = play.Date.empty() ? play.completionDate : play.Date;
    // The dates are compared as text with both ends included, so they must be written alike.
    return fromText <= started && started <= toText && !other.Has(play);
}
