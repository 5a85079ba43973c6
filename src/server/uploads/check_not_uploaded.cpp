/*
 * Sends the plays that the database still lists as not uploaded, one after another, and tells the
 * progress in a pop-up. `checkForNotUploaded` is the whole run: it waits for `SendPendingPlays`,
 * closes the pop-up, calls the delegate and then starts `SendKeptSessions` without waiting for it.
 * The outcome of each play is read from `PlayUploads` by its completion time, and whether the
 * server can be reached from `Profile` after a ping.
 */
#include "server/uploads/check_not_uploaded.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "gameframework/progress/main_game.h"
#include "headband/mental_state_data_handler.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "server/unsent.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/kept_result_ids.h"
#include "server/uploads/play_uploads.h"
#include "server/uploads/rejected_recordings.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

constexpr float FAILURE_SHOWN_SECONDS = 2;
constexpr float CLOSING_SECONDS = 1;

void Tell(const std::string& text) { MainPopUpHandler::Request(&MainPopUpHandler::DisplaySelfControlPopup, text); }

void DeleteSpareRecordings() {
    // All users' recordings lie in the same folder, but the pending rows come from the open
    // database alone, so another user's recordings would look spare here.
    if (Profile::instance->AnotherUsersFolderIsKept()) return;
    // Asked for afresh, because the list in `SendPendingPlays` stays empty when the server was not
    // reached, and every waiting recording would then count as spare.
    const std::vector<Gamescore> pending = DatabaseHandler::instance->QueryUploadZero();
    for (const std::string& basePath : FileHandler::ListRecordedPlays()) {
        const std::string name = Files::NameOf(basePath);
        if (PlayUploads::Owning(name) || std::ranges::count(pending, name, &Gamescore::fileName) > 0) continue;
        if (RejectedRecordings::Has(basePath)) continue;
        Log::Info("SPARE KVT DELETED");
        Files::Delete(basePath + ".kvtx");
        Files::Delete(basePath + ".kvt");
        KeptResultIds::Forget(basePath);
    }
}

/// Of the signed-in user, and but for their sessions finished.
std::vector<Gamescore> PlaysWithKeptSessions() {
    std::vector<Gamescore> plays;
    for (const std::string& completed : MentalStateDataHandler::ListKeptSessions()) {
        const std::optional<Gamescore> play = DatabaseHandler::instance->QueryPlay(completed);
        if (play && play->uploadStatus == 1 && play->fileName.empty()) plays.push_back(*play);
    }
    return plays;
}

}  // namespace

void CheckNotUploaded::WhenStarted() {
    // The flag is static, so only the first component to start finds it true and sends nothing.
    // Later ones find it false and begin a run.
    if (!std::exchange(firstAccess, false)) StartRoutine(checkForNotUploaded());
}

Run CheckNotUploaded::notUploadedDelegate(checkCompleted delegateCheck) {
    // A run that is still going would otherwise close the new run's pop-up and call its delegate
    // early. The delegate of the run that is cut short is dropped uncalled.
    StopAllRoutines();
    uploadedCompletedDelegate.Clear();
    uploadedCompletedDelegate += std::move(delegateCheck);
    return StartRoutine(checkForNotUploaded());
}

Routine CheckNotUploaded::checkForNotUploaded() {
    // A step of its own, so that no error in it leaves the pop-up standing.
    Run sending = StartRoutine(SendPendingPlays());
    co_await sending;
    co_await RealSeconds(CLOSING_SECONDS);
    MainPopUpHandler::Request(&MainPopUpHandler::HideSelfControlPopup);
    // Emptied before the call, so that a binding is called once at most.
    std::exchange(uploadedCompletedDelegate, {})();
    StartRoutine(SendKeptSessions());
}

Routine CheckNotUploaded::SendPendingPlays() {
    const Ref<Profile> profile = Profile::instance;
    std::vector<Gamescore> pending;
    if (Unsent::Plays()) {
        Run ping = profile->Ping();
        co_await ping;
        if (Profile::ServerWasReached()) pending = DatabaseHandler::instance->QueryUploadZero();
    }

    int numberUploaded = 0;
    bool anyFailed = false;
    for (const Gamescore& row : pending) {
        Run sending = profile->ResendPlay(row);
        co_await sending;
        if (row.uploadStatus == 0 && MainGame::instance) MainGame::instance->SaveGameLevel(row.gameId, row.level);
        Log::Info("UploadScore status {} {}", PlayUploads::Of(row.completionDate).outcome, row.uploadStatus);
        const bool isSent = PlayUploads::IsAccepted(row.completionDate);
        const bool isAnswered = PlayUploads::Of(row.completionDate).answered;
        if (isSent) Tell(fmt::format("{} \n {} / {}", Localized("PopUp_Uploading"), ++numberUploaded, pending.size()));
        // With three plays of which the second is answered but not accepted, the pop-up shows 1 /
        // 3, then 2 / 3, and the failure text follows at the end.
        anyFailed = anyFailed || !isSent || !isAnswered;
        // A result that the server never takes must not hold back those after it.
        if (!isAnswered) break;
    }
    if (anyFailed) {
        Tell(Localized("PopUp_UploadFail"));
        co_await RealSeconds(FAILURE_SHOWN_SECONDS);
    }
    DeleteSpareRecordings();
}

Routine CheckNotUploaded::SendKeptSessions() {
    const Ref<Profile> profile = Profile::instance;
    for (const Gamescore& play : PlaysWithKeptSessions()) {
        Run step = profile->Ping();
        co_await step;
        // The sessions that are left are looked for again in the next run.
        if (!Profile::ServerWasReached()) co_return;
        step = profile->StartRoutine(profile->ResendSession(play));
        co_await step;
    }
}
