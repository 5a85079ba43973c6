/*
 * Signs the user out and returns to the log-in scene. The server is told first, while the token is
 * still there, and the log-out goes on whatever it replies. After that all running work is
 * stopped, the user's objects are destroyed, the headband is released and the account is reset,
 * before the files are cleared or the database is closed.
 */
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "gameframework/progress/main_game.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "headband/eeg_handler.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "shell/menu/menu_panels.h"
#include "shell/usage/analytics_event.h"
#include "training/training.h"
#include "training/training_tracker.h"

void Profile::LogOut(UserFiles files) {
    // One that keeps the user's files must not become one that clears them.
    if (Scenes::CurrentName() == "login" || IsLoggingOut()) return;
    logOut = StartRoutine(TryLogOut(files));
}

Routine Profile::TryLogOut(UserFiles files) {
    MenuPanels::startingPanel = MenuPanels::GAMES_TAB;
    Request reply = Send(ApiCall(API_LOGOUT, " "));
    co_await reply;

    // Nothing that was begun for this user may go on with the next one's token or database.
    StopAllProcess();
    if (MainGame::instance) {
        // Has to come before the object is destroyed and the database closed, or progress not yet
        // saved would be lost.
        MainGame::instance->SavePending();
        MainGame::instance->object->Destroy();
    }
    TrainingTracker::ForgetUser();
    if (Training::instance) Training::instance->object->Destroy();
    Log::Info("SUCCESS LOGOUT!");
    ReleaseHeadband();
    ResetAccount();
    if (files == UserFiles::Clear) {
        ClearFile("");
    } else {
        DatabaseHandler::instance->Close();
    }
    Scenes::Load("login");
    // The next user starts without the failed attempts of this one.
    ResetFailCount();
    if (auto usage = AnalyticsEvent::instance()) usage->UserEvent(AnalyticsEvent::USER_LOGOUT);
}

void Profile::ReleaseHeadband() {
    EEGHandler::ForgetRecording();
    if (grabDeviceHandler) {
        Log::Info("Forgotten all devices upon logout");
        grabDeviceHandler->forgetAllDevices();
    }
    if (BluetoothLE::instance) BluetoothLE::instance->logoutCall();
    if (EEGHandler::instance) {
        EEGHandler::instance->resetPulvexBandMCUID();
        EEGHandler::instance->EEG_Stop();
    }
}
