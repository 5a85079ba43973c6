#include "shell/guides/first_run_greeting.h"

#include "records/database_thread.h"
#include "server/profile.h"
#include "shell/guides/check_first_time.h"
#include "shell/widgets/loading/loading_bar_instances.h"

Routine FirstRunGreeting::Greet() {
    // A synchronisation begins within this time, and may bring plays from another device.
    co_await Seconds(0.3f);
    // A log-out closes the database before the menu goes.
    co_await Until([&] {
        return Profile::instance && Profile::instance->b_loadedProfile && !loadingBars->StopsInput() &&
               DatabaseThread::_connection.IsOpen();
    });
    auto guides = Get<CheckFirstTime>();
    guides->grabNumGamesPlayed();
    guides->checkForVennora_Guide();
    // Otherwise it follows when the app guide is closed.
    if (!guides->vennora_Guide->IsShown()) guides->checkForPulvexBand_Guide();
}
