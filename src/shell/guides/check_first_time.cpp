/*
 * Decides whether a first-run guide appears, from the number of games played and a bit mask kept
 * for each user. `grabNumGamesPlayed` must run before the app guide's check, which works on the
 * values last read.
 */
#include "shell/guides/check_first_time.h"

#include "engine/storage/settings.h"
#include "records/database_handler.h"
#include "server/profile.h"

namespace {

// Both bits share one number, so they must not overlap: 1 means only the app guide was seen, 3
// means both.
constexpr int APP_GUIDE_BIT = 1;
constexpr int HEADBAND_GUIDE_BIT = 2;

bool GuidesAreOn() { return Settings::GetBool("first_run_guides"); }

}  // namespace

void CheckFirstTime::grabNumGamesPlayed() {
    Profile::instance->readFirstTimeLocalFile(firstTimerPlayers);
    numGamesPlayed = DatabaseHandler::instance->returnNumberOfGamesPlayed();
}

void CheckFirstTime::checkForVennora_Guide() { ShowOnce(vennora_Guide, APP_GUIDE_BIT); }

void CheckFirstTime::checkForPulvexBand_Guide() {
    grabNumGamesPlayed();
    ShowOnce(pulvexBand_Guide, HEADBAND_GUIDE_BIT);
}

void CheckFirstTime::ShowVennoraGuide() {
    if (GuidesAreOn()) vennora_Guide->Show();
}

void CheckFirstTime::GreetAfterSynchronising(bool isComplete) {
    // Asks the database anew, as a synchronisation may have changed the count since it was last
    // read.
    if (isComplete && DatabaseHandler::instance->returnNumberOfGamesPlayed() <= 0) ShowVennoraGuide();
}

void CheckFirstTime::ShowOnce(Ref<Object> guide, int bit) {
    if (numGamesPlayed == 0 && GuidesAreOn()) {
        // A user without an entry gets one here, starting at 0, so both guides count as unseen.
        int& mark = firstTimerPlayers[Profile::instance->d_email->m_Data];
        if ((mark & bit) == 0) guide->Show();
        mark |= bit;
    }
    Profile::instance->writeFirstTime(firstTimerPlayers);
}
