// Sending the unsent plays, and fetching both sides' plays to compare them.

#include <algorithm>

#include "engine/core/log.h"
#include "engine/database/database.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/profile.h"
#include "server/sync/play_list.h"
#include "server/uploads/play_uploads.h"

namespace {

constexpr int RESEND_DAYS = 32;
constexpr int COMPARED_DAYS = 366;
constexpr int RESULTS_PER_PAGE = 300;
constexpr int ROWS_PER_FRAME = 1000;

// A play whose start cannot be read is never due, and one that began 32 full days ago is no longer
// due.
bool IsDueForResend(const Gamescore& play) {
    const std::optional<DateTime> started = DateTime::Parse(play.Date);
    return started && (DateTime::UtcNow() - *started).Days() < RESEND_DAYS;
}

// The start must be readable because DayOf takes its value unchecked when the play has no year.
bool IsSound(const Gamescore& result) {
    return result.gameId >= 1 && result.level >= 1 && result.level <= Constants::MAX_LEVEL &&
           DateTime::Parse(result.Date);
}

/// A play without a completion time has no day of its own.
DateTime DayOf(const Gamescore& play) {
    const DateTime day =
        play.year != 0 ? DateTime(play.year, play.month, play.day) : DateTime::Parse(play.Date).value();
    return Util::ConvertDateTime(day.Year(), day.Month(), day.Day());
}

/// The day of the play that was started last within the list's span.
DateTime NewestDay(Database& database, const PlayList& span) {
    // The three columns are compared as one value, year first, so the span may cross months and
    // years.
    const std::optional<Gamescore> newest = database.First<Gamescore>(
        "(year, month, day) BETWEEN (?, ?, ?) AND (?, ?, ?) ORDER BY Date DESC LIMIT 1",
        {span.from.Year(), span.from.Month(), span.from.Day(), span.to.Year(), span.to.Month(), span.to.Day()});
    // Without any play in the span, a day far ahead stands in.
    return newest ? DayOf(*newest) : Util::ConvertDateTime(2100, 12, 31);
}

std::vector<Gamescore> OfCatalogueGames(const PlayList& results, const PlayList& butNot) {
    std::vector<Gamescore> plays;
    std::ranges::copy_if(results.All(), std::back_inserter(plays), [&](const Gamescore& play) {
        // Ids run up to the number of games in the catalogue. Those below 1 were already refused
        // by IsSound when the list was downloaded.
        return play.gameId <= std::ssize(MainGame::gameID) && !butNot.Has(play);
    });
    return plays;
}

}  // namespace

Routine DatabaseHandler::QueryFileUnabletoUpload() {
    for (const Gamescore& play : QueryUploadZero()) {
        if (!IsDueForResend(play)) continue;
        Run sending = Profile::instance->ResendPlay(play);
        co_await sending;
        // Each of the others would keep the user waiting as long. The offline queue sends them later.
        if (!PlayUploads::Of(play.completionDate).answered) co_return;
    }
}

/// Also finds the day from which the user's date row is made, unless the server has no results.
Routine DatabaseHandler::ExchangePlays(std::shared_ptr<DateTime> datesFrom) {
    // The time is read once, so that both lists are compared over exactly the same span.
    const DateTime now = DateTime::UtcNow();
    // The whole history is compared until StoreServerPlays has run to its end and cleared the
    // mark. After that, the last 366 days are enough.
    const DateTime from = AwaitsAllPlays() ? DateTime(1970, 1, 1) : now.AddDays(-COMPARED_DAYS);
    const auto onServer = std::make_shared<PlayList>(from, now);
    const auto onDevice = std::make_shared<PlayList>(onServer->from, onServer->to);
    Run step = StartRoutine(DownloadPlays(onServer));
    co_await step;
    // Plays absent from a half-read list would look as if that side lacked them, and would be sent
    // or stored again.
    if (!onServer->isComplete) co_return;
    step = StartRoutine(ReadPlays(onDevice));
    co_await step;
    if (!onDevice->isComplete) co_return;

    // With no plays counted on the device there is nothing to send, so the server's are stored
    // directly, without the comparison.
    if (getCountGamescore(now.Day(), now.Month(), now.Year()) == 0) {
        // back() needs at least one play. The caller's date then stays as it was.
        if (onServer->All().empty()) co_return;
        // The pages were asked for by falling start, so the last play in the list is the earliest.
        Log::Info("Earliest date is {}", onServer->All().back().Date);
        *datesFrom = DayOf(onServer->All().back());
        step = StartRoutine(StoreServerPlays(OfCatalogueGames(*onServer, *onDevice)));
        co_await step;
        co_return;
    }
    step = StartRoutine(syncHashTableBinarySearch(onServer, onDevice));
    co_await step;
    *datesFrom = NewestDay(Db(), *onDevice);
}

Routine DatabaseHandler::DownloadPlays(std::shared_ptr<PlayList> into) {
    const Ref<Profile> profile = Profile::instance;
    // The offset advances by whole pages, not by the plays kept, so skipped or repeated results do
    // not shift the next page.
    for (int offset = 0; !into->isComplete; offset += RESULTS_PER_PAGE) {
        Run query = StartRoutine(profile->QueryAllResults(RESULTS_PER_PAGE, offset, "dateTimePlayed", "desc",
                                                          into->from.Format(UTC_TIME_FORMAT),
                                                          into->to.Format(UTC_TIME_FORMAT)));
        co_await query;
        const Json page = Json::Parse(profile->tmpjsonGame).value_or(Json());
        // An unreadable reply becomes an empty Json whose total falls back to -1, which tells it
        // from a true total of 0. An empty page before the total is reached is a failure too, and
        // leaves the list incomplete, so that ExchangePlays stops.
        const int total = page["total"].AsInt(-1);
        if (total < 0 || (offset < total && page["data"].Items().empty())) {
            Log::Error("The server's results from {} on could not be read, so none are compared", offset);
            co_return;
        }
        for (const Json& result : page["data"].Items()) {
            if (Gamescore play = convertJsonToGamescore(result); IsSound(play)) {
                into->Add(std::move(play));
            } else {
                Log::Warning("A result from the server is skipped: {}", play.ToString());
            }
        }
        // A total of 650 takes pages at 0, 300 and 600, and the last completes the list since 900
        // reaches 650. A total of 0 completes it with the first page.
        into->isComplete = offset + RESULTS_PER_PAGE >= total;
    }
}

Routine DatabaseHandler::ReadPlays(std::shared_ptr<PlayList> into) {
    for (int offset = 0; !into->isComplete; offset += ROWS_PER_FRAME) {
        co_await NextFrame();
        // The order by rowid is fixed, so that each page goes on where the one before ended,
        // although frames pass between them.
        std::vector<Gamescore> rows =
            Db().Select<Gamescore>("1 ORDER BY rowid LIMIT ? OFFSET ?", {ROWS_PER_FRAME, offset});
        // A short page is the last. With exactly 1000 rows a second, empty read is needed to find
        // the end.
        into->isComplete = rows.size() < ROWS_PER_FRAME;
        for (Gamescore& row : rows) into->Add(std::move(row));
    }
}
