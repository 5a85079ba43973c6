// The order of a synchronisation's steps, and what the screen shows meanwhile.

#include "analytics/analytics_loading_bar.h"
#include "analytics/chart/bar_graph_panel.h"
#include "engine/canvas/picture.h"
#include "engine/core/log.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/update_date.h"
#include "records/util.h"
#include "server/profile.h"
#include "shell/guides/check_first_time.h"
#include "shell/widgets/loading/loading_bar_instances.h"
#include "shell/widgets/loading/synchroize_animation.h"

// Runs a synchronisation as a fixed chain of steps, one after the other, while an animation, a
// loading bar and an input blocker cover the screen. CheckSynchroize waits for the game and a
// user, blocks the screen and starts the steps; a logout ends the chain. SynchronizeData exchanges
// the plays before the assessments and trainings, rebuilds the user's dates and hands over to
// UpdateComponentScoreData, which releases the screen. The flags b_update and b_updateCompleted
// are cleared at the start and set there.
Routine DatabaseHandler::CheckSynchroize() {
    Log::Info("Synchronizing...");
    // They may still tell of the user before.
    b_update = b_updateCompleted = false;
    co_await Until([&] { return MainGame::instance && newUser; });
    BlockScreen();

    // SynchronizeData has to come last, since it ends by releasing the screen.
    static constexpr Step STEPS[] = {&DatabaseHandler::ClearUpDatabase, &DatabaseHandler::UpdateAllFile,
                                     &DatabaseHandler::LoadServerProgress, &DatabaseHandler::UpdateLatestStatistic,
                                     &DatabaseHandler::SynchronizeData};
    for (Step step : STEPS) {
        const Run run = StartRoutine((this->*step)());
        // The wait also ends on a logout, so a step that is still waiting for the server does not
        // hold it up.
        co_await Until([&] { return !run.IsRunning() || Profile::instance->IsLoggingOut(); });
        if (Profile::instance->IsLoggingOut()) co_return StopAllProcess();
    }
}

Routine DatabaseHandler::LoadServerProgress() {
    DatabaseThread::Store("The time of the synchronisation",
                          [&] { UpdateUpdateDate({DateTime::UtcNow().Format(UTC_TIME_FORMAT)}); });
    Run loading = StartRoutine(Profile::instance->LoadUpdatedData());
    co_await loading;
}

Routine DatabaseHandler::SynchronizeData() {
    Log::Info("LOADING STATISTICS AGAIN");
    // Shared with ExchangePlays, which can change the date that CreateNewUser reads below.
    const auto datesFrom = std::make_shared<DateTime>(DateTime::Now());
    Run step = StartRoutine(ExchangePlays(datesFrom));
    co_await step;
    step = StartRoutine(SyncAssessmentData());
    co_await step;
    step = StartRoutine(SyncTrainingData());
    co_await step;
    RemoveRunsEndedElsewhere();

    ShowProgress(1, 1);
    // Fills newUser in memory first, because ReplaceUserData writes whatever newUser holds.
    CreateNewUser(*datesFrom);
    DatabaseThread::Store("The user's dates", [&] { ReplaceUserData(); });
    step = StartRoutine(UpdateComponentScoreData());
    co_await step;
}

Routine DatabaseHandler::UpdateComponentScoreData() {
    b_update = b_updateCompleted = false;
    // Passes at once after CreateNewUser; any other caller waits here for a user.
    co_await Until([&] { return newUser.has_value(); });
    // First what must happen whatever the database does.
    b_update = b_updateCompleted = true;
    ReleaseScreen();
    CompressHighScore(true);

    const DateTime today = DateTime::UtcNow();
    Log::Warning("{} {}  {} {} {} {}", newUser->daily_day, today.Day(), newUser->daily_month, today.Month(),
                 newUser->daily_year, today.Year());
    // A stored row replaces the one in memory; without one, newUser keeps its values.
    if (std::optional<UserData> stored = QueryUserData()) newUser = stored;
    if (const auto chart = BarGraphPanel::instance; chart && chart->object->IsShown()) chart->UpdateCurrentGraph();
    if (guides && returnNumberOfGamesPlayed() <= 0) guides->ShowVennoraGuide();
}

void DatabaseHandler::BlockScreen() {
    // Cleared before the animation starts, as ReleaseScreen leaves it true.
    SynchroizeAnimation::b_stop = false;
    if (const auto spinner = SynchroizeAnimation::instance) {
        spinner->StartRoutine(spinner->LoadingAnimation());
    } else {
        // Without an instance there is nothing to run the animation on, so the request is left in
        // a flag.
        SynchroizeAnimation::b_start = true;
    }
    if (!loadingBars) return;
    loadingBars->checkSyncLoadingBar->object->Show();
    loadingBars->checkSyncLoadingBar->enable();
    loadingBars->stopInput->object->Show();
    loadingBars->stopInput->SetEnabled(true);
    ShowProgress(0, 1);
}

void DatabaseHandler::ShowProgress(size_t current, size_t total) {
    if (!loadingBars) return;
    loadingBars->checkSyncLoadingBar->setLoadingAmount(static_cast<float>(current), static_cast<float>(total), false);
}

// Undoes BlockScreen. The animation is stopped even where there are no loading bars, so its flag
// is set before the early return.
void DatabaseHandler::ReleaseScreen() {
    SynchroizeAnimation::b_stop = true;
    if (!loadingBars) return;
    const Ref<AnalyticsLoadingBar> bar = loadingBars->checkSyncLoadingBar;
    bar->setLoadingAmount(0, 0, true);
    bar->disable();
    bar->setActiveMisc(false, 0);
    loadingBars->stopInput->object->Hide();
}
