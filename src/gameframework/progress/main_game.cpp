/*
 * Keeps one object alive across scenes that loads the player's data and saves pending results.
 * When shown, it waits for the profile, matches it with the row stored in the database, and then
 * loads the rest. Saving is triggered from several sides: a scene load, a pause, quitting, and the
 * database's own signal. A separate routine tests the connection at the first start.
 */
#include "gameframework/progress/main_game.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "records/database_handler.h"
#include "records/rows/user_profile.h"
#include "server/check_internet_connection.h"
#include "server/profile.h"
#include "shell/localization/localized.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "shell/widgets/loading/analytics_loading_bar.h"
#include "shell/widgets/loading/loading_bar_instances.h"

namespace {

// Copies the stored row into the profile field by field. A new account field must be added here
// and in UpdateUserProfile, or it will not survive the round trip.
void RestoreAccount(Ref<Profile> profile, const UserProfile& row) {
    profile->d_username->m_Data = row.userName;
    profile->d_sex->m_Data = row.userSex;
    profile->d_country->m_Data = row.userCountry;
    profile->d_city->m_Data = row.userCity;
    profile->d_job->m_Data = row.userJob;
    profile->d_email->m_Data = row.userEmail;
    profile->d_education->m_Data = row.userEdu;
    profile->d_dob->m_Data = row.userDOB;
    profile->d_userType->m_Data = row.userType;
    profile->d_subType->m_Data = row.subType;
}

}  // namespace

void MainGame::WhenCreated() {
    // Without a profile, `instance` stays unset too, so WhenShown starts nothing for this object.
    if (!Profile::instance) return;
    // The first one stays. A second leaves before it subscribes below, so it adds no further save
    // handler.
    if (instance) return object->Destroy();
    instance = this;
    object->KeepAcrossScenes();
    DatabaseHandler::puttingAway += {this, &MainGame::SavePending};
    BuildCategoryLists();
    // Clears the flag while reading it, so the test does not start again once it has been taken.
    if (std::exchange(firstTime, false)) StartRoutine(FirstTimeAwake_IEnum());
}

void MainGame::WhenShown() {
    // Keeps a surplus object from loading the data a second time while it is being destroyed.
    if (instance == this) StartRoutine(AwakeWithProfile());
}

void MainGame::WhenSceneLoaded() {
    SavePending();
    // These speak of the game that has been left; the next one must start from its own stored level.
    if (!Scenes::Find<Game>()) Game::b_continue = Game::b_restart = Game::b_levelUp = false;
}

void MainGame::WhenPaused(bool paused) {
    // A phone may end a paused app without any further call, so this can be the last chance to
    // save.
    if (paused) SavePending();
}

void MainGame::WhenQuit() { SavePending(); }

// Also ends a wait for the profile that is still running; the data then stays unloaded until the
// next showing.
void MainGame::StopAllProcess() { StopAllRoutines(); }

Routine MainGame::FirstTimeAwake_IEnum() {
    Run ping = Profile::instance->Ping();
    // The result read below is up to date only after the ping has finished.
    co_await ping;
    // Any answer but a missing connection ends the routine without a message, server errors
    // included.
    if (CheckInternetConnection::instance->PingServerResult != HTTP::NO_CONNECTION) co_return;
    if (BasicPopUpHandler::instance) BasicPopUpHandler::instance->DisplayOKPopUp(Localized("PopUpNoInternet"));
    if (auto bars = Scenes::Find<loadingBarInstances>()) {
        bars->checkSyncLoadingBar->object->Show();
        bars->checkSyncLoadingBar->setActiveMisc(false, 0);
        bars->checkSyncLoadingBar->disable();
    }
}

Routine MainGame::AwakeWithProfile() {
    Log::Info("LOAD DATA MAIN");
    // DoAwake reads the profile's fields, and too early a read could take a profile that is still
    // loading for an empty one.
    co_await Until([&] { return Profile::instance->b_loadedProfile; });
    DoAwake();
    Log::Info("AWAKE MAIN");
}

void MainGame::DoAwake() {
    // Starts from nothing, because this runs again at later showings and must not build on earlier
    // contents.
    gameStats = {};
    unsaved.clear();
    Ref<Profile> profile = Profile::instance;
    if (!profile) return;

    std::optional<UserProfile> row = DatabaseHandler::instance->QueryUserProfile();
    // An empty user name marks a profile without account data. If it has a name, the profile wins,
    // and the stored row is overwritten below.
    if (row && profile->d_username->m_Data.empty()) RestoreAccount(profile, *row);
    // Must follow the restoring: in the other order, an empty profile would wipe the stored
    // account.
    UpdateUserProfile(profile->d_username->m_Data, profile->d_sex->m_Data, profile->d_country->m_Data,
                      profile->d_city->m_Data, profile->d_job->m_Data, profile->d_email->m_Data,
                      profile->d_education->m_Data, profile->d_dob->m_Data);
    Load();
}

// Eight strings in a row let the compiler accept swapped arguments, so check the order at each
// call. The two type fields come from the profile itself, which must therefore exist.
void MainGame::UpdateUserProfile(const std::string& name, const std::string& sex, const std::string& country,
                                 const std::string& city, const std::string& job, const std::string& email,
                                 const std::string& education, const std::string& birthDate) {
    // The update passes a complete row, so the flag is read first and carried over. Without a
    // stored row it becomes false.
    std::optional<UserProfile> stored = DatabaseHandler::instance->QueryUserProfile();
    DatabaseHandler::instance->UpdateUserProfile({.b_donotShow = stored && stored->b_donotShow,
                                                  .userName = name,
                                                  .userEmail = email,
                                                  .userSex = sex,
                                                  .userEdu = education,
                                                  .userJob = job,
                                                  .userCountry = country,
                                                  .userCity = city,
                                                  .userDOB = birthDate,
                                                  .userType = Profile::instance->d_userType->m_Data,
                                                  .subType = Profile::instance->d_subType->m_Data});
}
