// The order of a synchronisation's steps.

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/database/database.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/update_date.h"
#include "records/util.h"
#include "server/profile.h"

namespace {

constexpr float SECONDS_BETWEEN_PINGS = 2;
// It bounds the start of a new ping, not its end: one begun just before the limit is still
// awaited.
constexpr float PATIENCE_SECONDS = 30;

}  // namespace

// Runs the steps strictly one after another. `SynchronizeData` comes last, as it ends by raising
// the flags that are lowered here.
Routine DatabaseHandler::CheckSynchroize() {
    Log::Info("Synchronizing...");
    // They may still tell of the user before.
    b_update = b_updateCompleted = false;
    // There is no time limit: without a main game and a user row the chain doesn't start.
    co_await Until([&] { return MainGame::instance && newUser; });
    synchronising(0);

    static constexpr Step STEPS[] = {&DatabaseHandler::ClearUpDatabase, &DatabaseHandler::UpdateAllFile,
                                     &DatabaseHandler::LoadServerProgress, &DatabaseHandler::UpdateLatestStatistic,
                                     &DatabaseHandler::SynchronizeData};
    for (Step step : STEPS) {
        const Run run = StartRoutine((this->*step)());
        // Awaiting the run alone would hold a log-out back until the step is over.
        co_await Until([&] { return !run.IsRunning() || Profile::instance->IsLoggingOut(); });
        if (Profile::instance->IsLoggingOut()) co_return StopAllProcess();
    }
}

// The time is handed over before the loading starts, so it doesn't show that the loading has
// succeeded.
Routine DatabaseHandler::LoadServerProgress() {
    DatabaseThread::Store("The time of the synchronisation",
                          [&] { UpdateUpdateDate({DateTime::UtcNow().Format(UTC_TIME_FORMAT)}); });
    Run loading = StartRoutine(Profile::instance->LoadUpdatedData());
    co_await loading;
}

Routine DatabaseHandler::SynchronizeData() {
    Log::Info("LOADING STATISTICS AGAIN");
    // Shared with `ExchangePlays`, so that `CreateNewUser` gets whatever date it holds once that
    // step is over.
    const auto datesFrom = std::make_shared<DateTime>(DateTime::Now());
    Run step = StartRoutine(ExchangePlays(datesFrom));
    co_await step;
    step = StartRoutine(SyncAssessmentData());
    co_await step;
    step = StartRoutine(SyncTrainingData());
    co_await step;

    synchronising(1);
    // The user must exist before the dates are stored, and `UpdateComponentScoreData` waits for
    // one too.
    CreateNewUser(*datesFrom);
    DatabaseThread::Store("The user's dates", [&] { ReplaceUserData(); });
    step = StartRoutine(UpdateComponentScoreData());
    co_await step;
}

void DatabaseHandler::CatchUp() {
    // `b_update` is down from the start of a synchronisation until its last step, which keeps a
    // catch-up from running beside it unless the app is offline.
    const bool isSignedIn =
        Profile::instance && Profile::userId != 0 && Db().IsOpen() && (b_update || Profile::b_Offline);
    // One catch-up at a time; a call during it does nothing.
    if (isSignedIn && !catchingUp.IsRunning()) catchingUp = StartRoutine(CatchingUp());
}

Routine DatabaseHandler::CatchingUp() {
    const float end = Clock::RealNow() + PATIENCE_SECONDS;
    Run step = Profile::instance->Ping();
    co_await step;
    // A device that wakes up takes a while to find its network.
    while (!Profile::ServerWasReached() && Clock::RealNow() < end) {
        co_await RealSeconds(SECONDS_BETWEEN_PINGS);
        step = Profile::instance->Ping();
        co_await step;
    }
    // The loop also ends when the time is up, so the server may still be out of reach.
    if (!Profile::ServerWasReached()) co_return;
    step = StartRoutine(Profile::instance->FetchMissingProgrammes());
    co_await step;
    step = StartRoutine(SyncAssessmentData());
    co_await step;
    step = StartRoutine(SyncTrainingData());
    co_await step;
    // It reads the levels of all games first.
    step = StartRoutine(Profile::instance->SendUnsentProgress());
    co_await step;
}

Routine DatabaseHandler::UpdateComponentScoreData() {
    b_update = b_updateCompleted = false;
    co_await Until([&] { return newUser.has_value(); });
    // First what must happen whatever the database does.
    b_update = b_updateCompleted = true;
    // The flags are raised first, so whoever is told here finds them set.
    synchronised(true);
    CompressHighScore(true);

    const DateTime today = DateTime::UtcNow();
    Log::Warning("{} {}  {} {} {} {}", newUser->daily_day, today.Day(), newUser->daily_month, today.Month(),
                 newUser->daily_year, today.Year());
    // If the query finds nothing, the user in memory stays.
    if (std::optional<UserData> stored = QueryUserData()) newUser = stored;
}
