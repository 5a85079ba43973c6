/*
 * Runs the check before a log-out as a chain: recordings, progress and records are sent first,
 * then stored plays, and then what is still unsent decides which pop-up comes. Each stage starts
 * the next one itself, and `step` holds the run that is under way, by which `IsChecking` keeps the
 * blocker up. A stage that can't reach the server doesn't break the chain, because the `Unsent`
 * queries are asked again further on.
 */
#include "server/logout/logout_check.h"

#include "engine/canvas/label.h"
#include "engine/core/log.h"
#include "server/check_internet_connection.h"
#include "server/guest.h"
#include "server/profile.h"
#include "server/unsent.h"
#include "server/uploads/check_not_uploaded.h"
#include "server/uploads/file_handler.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/texts.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"
#include "shell/menu/menu_panels.h"
#include "shell/popups/mail_texts.h"
#include "shell/popups/main_pop_up_handler.h"

void LogoutCheck::checkMissingUpload() {
    // A second call starts the check afresh, so that two of them don't run side by side.
    StopRoutines<&LogoutCheck::checkCGXFiles>();
    step = StartRoutine(checkCGXFiles());
}

Routine LogoutCheck::checkCGXFiles() {
    Run ping = StartRoutine(CheckInternetConnection::instance->PingServer());
    co_await ping;
    if (Profile::ServerWasReached()) {
        MainPopUpHandler::Request(&MainPopUpHandler::DisplaySelfControlPopup, Localized("PopUp_ProcessingFile"));
        // Started on the profile, which lives through all scenes, and not on this component, which
        // belongs to one. The progress below is sent in the same way.
        Run recordings = Profile::instance->StartRoutine(FileHandler::instance->checkCGX());
        co_await recordings;
        if (Unsent::Progress()) {
            Run progress = Profile::instance->StartRoutine(Profile::instance->SendUnsentProgress());
            co_await progress;
        }
        if (Unsent::Assessments()) {
            Log::Info("Syncing assessment data");
            Run assessments = StartRoutine(DatabaseHandler::instance->SyncAssessmentData());
            co_await assessments;
        }
        if (Unsent::Trainings()) {
            Log::Info("Syncing training data");
            Run trainings = StartRoutine(DatabaseHandler::instance->SyncTrainingData());
            co_await trainings;
        }
        MainPopUpHandler::Request(&MainPopUpHandler::HideSelfControlPopup);
    }
    // Outside the condition, so the check also goes on without a server.
    checkMissingGameFiles();
}

void LogoutCheck::checkMissingGameFiles() {
    if (auto audio = AudioManager::instance()) audio->PlayUISound(AudioManager::CONFIRM_SOUND);
    if (Unsent::Plays()) {
        // `step` now follows the upload of the plays, and the delegate takes up the chain when
        // that ends. With no play to send the next stage is called directly.
        step = uploadChecker->notUploadedDelegate({this, &LogoutCheck::uploadedHasCompleted});
    } else {
        uploadedHasCompleted();
    }
}

void LogoutCheck::uploadedHasCompleted() {
    if (Unsent::Results()) {
        // The chain pauses here. The pop-up's "go on" answer calls `continueLogOut`, the same
        // stage that runs at once when no result is unsent.
        logoutConfirmationPopup->Show();
    } else {
        continueLogOut();
    }
}

void LogoutCheck::continueLogOut() { step = StartRoutine(logoutCoroutine()); }

Routine LogoutCheck::logoutCoroutine() {
    if (!Unsent::Records()) {
        logoutPopup->Show();
        MenuPanels::startingPanel = MenuPanels::GAMES_TAB;
        // Not kept in `step`, so the blocker doesn't cover the question while `ExplainLogOut`
        // waits for its ping.
        StartRoutine(ExplainLogOut());
        co_return;
    }
    Run ping = StartRoutine(CheckInternetConnection::instance->PingServer());
    co_await ping;
    if (!Profile::ServerWasReached()) co_return logoutConfirmationPopup_Assessment->Show();
    Run sync = StartRoutine(DatabaseHandler::instance->SyncAssessmentData());
    co_await sync;
    sync = StartRoutine(DatabaseHandler::instance->SyncTrainingData());
    co_await sync;
    if (Unsent::Records()) logoutConfirmationPopup_Assessment->Show();
}

Routine LogoutCheck::ExplainLogOut() {
    // Loss that the user has already accepted outweighs the other texts, and no ping is needed for
    // it.
    if (Unsent::Results()) co_return Localize(logoutText, "Logout_Text_Unsent");
    const std::string& address = Profile::instance->d_email->m_Data;
    // Whoever has mistyped it at the sign-up can only log in with the slip.
    const auto localized = logoutText->Get<LocalizeText>();
    localized->replaceText = "@";
    localized->replacedText = address;
    localized->UpdateKey(IsGuestAddress(address) ? "Logout_Text_Guest" : MailText("Logout_Text"));
    // The ping comes after the text is set, so the question can be read meanwhile. Only a failed
    // ping replaces that text.
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (!Profile::ServerWasReached()) Localize(logoutText, "Logout_Text_Offline");
}
