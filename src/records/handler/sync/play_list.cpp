/*
 * Gathers plays without duplicates and counts by day those that started within a span, so that two
 * lists can be compared.
 */
#include "records/handler/sync/play_list.h"

#include "records/util.h"

PlayList::PlayList(DateTime startdate, DateTime endDate)
    : from(startdate), to(endDate), fromText(from.Format(UTC_TIME_FORMAT)), toText(to.Format(UTC_TIME_FORMAT)) {}

void PlayList::Add(Gamescore play) {
    // A repeat changes neither the list nor the counts.
    if (!known.emplace(play.gameId, play.completionDate).second) return;
    if (IsInSpan(play)) {
        ++inSpan;
        ++countByDay[DayOf(play)];
    }
    plays.push_back(std::move(play));
}

// With 3 plays here and 2 there on a day, the one unknown there is missing; with equal counts none
// is.
bool PlayList::IsMissingIn(const PlayList& other, const Gamescore& play) const {
    return CountOn(DayOf(play)) > other.CountOn(DayOf(play)) && IsInSpan(play) && !other.Has(play);
}

bool PlayList::IsInSpan(const Gamescore& play) const {
    const std::string& started = play.Date.empty() ? play.completionDate : play.Date;
    // Texts of this format sort as their times do. Both ends belong to the span.
    return fromText <= started && started <= toText;
}

int PlayList::CountOn(const Day& day) const {
    const auto entry = countByDay.find(day);
    return entry == countByDay.end() ? 0 : entry->second;
}
