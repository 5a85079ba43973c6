/*
 * Sends a play's recordings to the server under the id of its result and deletes each file once it
 * is taken. UploadFile starts Upload, which waits until the play has an id and then runs
 * delayedUploadFile; plays resent later go straight to that routine. What is known of a play is
 * shared through PlayUploads, under its completion date, while kept ids and rejections are noted
 * under the recording's path without extension. CGX and calibration files, and downloads, take
 * simpler ways of their own.
 */
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/kept_result_ids.h"
#include "server/uploads/play_uploads.h"
#include "server/uploads/rejected_recordings.h"

namespace {

// The third round gives up before it looks, so the id is looked for twice: after about one second
// and after about two, plus the pings.
constexpr int ROUNDS_WAITING_FOR_ID = 3;
constexpr float ROUND_SECONDS = 1;
constexpr size_t CALIBRATION_NAME_LENGTH = 15;

std::string EndpointOf(int64_t resultId, const std::string& fileType) {
    return fmt::format("{}{}/{}", Endpoints::API_SAVEFILE, resultId, fileType);
}

/// None when there is nothing to send. An empty recording is deleted.
std::optional<std::string> BytesToSend(const std::string& path) {
    std::optional<std::string> bytes = Files::Read(path);
    if (!bytes) {
        Log::Info("{} DOES NOT EXIST", path);
    } else if (bytes->empty()) {
        Log::Info("EMPTY FILE");
        // With the empty file gone, RecordingsAreSent no longer counts it as waiting.
        Files::Delete(path);
        bytes.reset();
    }
    return bytes;
}

void LogFailure(std::string_view heading, const std::string& api, const Request& reply, const std::string& path) {
    for (const std::string& line : {std::string(heading), Profile::instance->url, api, reply.Error(), path}) {
        Log::Info("{}", line);
    }
}

}  // namespace

void Profile::UploadFile(const std::string& filename) { StartRoutine(Upload(filename)); }

Routine Profile::Upload(std::string filename) {
    // Held through all the waits below, so that ResendInTurn doesn't begin while this upload runs.
    const PlayUploads::UnderWay underWay;
    std::optional<std::string> completed;
    for (int round = 1; !completed || PlayUploads::Of(*completed).resultId == 0; ++round) {
        co_await RealSeconds(ROUND_SECONDS);
        Run ping = Ping();
        co_await ping;
        if (!ServerWasReached()) co_return;
        if (round == ROUNDS_WAITING_FOR_ID) {
            Log::Info("Waited too long for gameResultID");
            co_return;
        }
        completed = PlayUploads::Owning(Files::NameOf(filename));
    }

    Run sending = StartRoutine(delayedUploadFile(filename, PlayUploads::Of(*completed).resultId, *completed));
    co_await sending;
    if (!RecordingsAreSent(filename)) lastUploadedCompletedDate.clear();
    gameResultID = 0;
}

// Tries both file types in turn. It ends in one of three ways: all is sent, something was
// rejected, or the rest must wait for another try.
Routine Profile::delayedUploadFile(std::string filename, int64_t gameResultIDIn, std::string completedDate) {
    // Kept before sending, so that ResendInTurn can take the id up again if this try doesn't
    // finish.
    KeptResultIds::Keep(filename, gameResultIDIn);
    bool isRejected = false;
    for (const std::string fileType : {"kvtx", "kvt"}) {
        const std::string path = filename + "." + fileType;
        std::optional<std::string> bytes = BytesToSend(path);
        if (!bytes) continue;
        Request reply = Send(ApiCall(EndpointOf(gameResultIDIn, fileType), std::move(bytes)));
        co_await reply;
        if (!completedDate.empty()) PlayUploads::Of(completedDate).answered = WasAnswered(reply);
        if (!WasAccepted(reply)) {
            Log::Info("UPLOADED FAILED {}FILE TYPE {}", path, fileType);
            isRejected = isRejected || WasRejected(reply);
            // Without a reply the second file isn't tried; after a mere refusal it is.
            if (!reply.HasReply()) break;
            continue;
        }
        Log::Info("UPLOADED SUCCESSFULLY FROM UPLOAD {}FILE TYPE {}", path, fileType);
        FileHandler::AddFileInformation(FileHandler::KeyOf(path), gameResultIDIn);
        Files::Delete(path);
    }
    const bool areSent = RecordingsAreSent(filename);
    // Neither sent nor rejected, as after a lost connection: the kept id stays for the next try.
    if (!areSent && !isRejected) co_return;

    // Must go before the play is reopened, or ResendInTurn would fill in the same id again.
    KeptResultIds::Forget(filename);
    // The first rejection is noted and the play reopened, so its id is looked up afresh. At the
    // second, this test fails and the play is let go with its files still on the device.
    if (!areSent && !RejectedRecordings::Has(filename)) {
        RejectedRecordings::Add(filename);
        ReopenResult(completedDate);
        co_return;
    }
    if (areSent) {
        Log::Info("Files uploaded successfully. Date is {}", completedDate);
        RejectedRecordings::Remove(filename);
    } else {
        Log::Warning("The server does not take the recordings {}; they stay on the device", filename);
    }
    if (completedDate.empty()) co_return;
    // Without a file name the row no longer counts as having recordings, so ResendInTurn leaves
    // them alone.
    DatabaseHandler::instance->setFileNameNull(completedDate);
    PlayUploads::Of(completedDate).baseName.clear();
}

/// A recording leaves the device when the server has taken it.
bool Profile::RecordingsAreSent(const std::string& filename) const {
    // With b_SaveKVTX off a leftover .kvtx doesn't count, and with b_ForChina on a leftover .kvt
    // doesn't, though delayedUploadFile tries to send both.
    return (!b_SaveKVTX || !Files::Exists(filename + ".kvtx")) && (b_ForChina || !Files::Exists(filename + ".kvt"));
}

/// The id may have been at fault, so it is asked for once more.
void Profile::ReopenResult(const std::string& completedDate) {
    if (completedDate.empty())
        return Log::Info("One or more files are not uploaded successfully but the completedDate is null");
    Log::Info(
        "One or more files are not uploaded successfully. "
        "We are gonna reset the game result upload status back to 0");
    DatabaseHandler::instance->resetUploadStatus(completedDate);
    PlayUploads::Of(completedDate).resultId = 0;
}

void Profile::DownloadFile(const std::string& filename, int64_t tmpgameResultID, const std::string& fileType) {
    StartRoutine(Download(filename, tmpgameResultID, fileType));
}

Routine Profile::Download(std::string filename, int64_t tmpgameResultID, std::string fileType) {
    const ApiCall download(EndpointOf(tmpgameResultID, fileType));
    Run sending = StartRoutine(SendOrForceLogout(download));
    co_await sending;
    FileHandler::b_downloaded = WasAccepted(download.Reply());
    // The suffix keeps the copy apart from the original: "a" and "kvt" give
    // "a-DownloadedCopy.kvt".
    if (FileHandler::b_downloaded) Files::Write(filename + "-DownloadedCopy." + fileType, download.Reply().Text());
}

// Unlike in Upload, `filename` has its extension here. The file is deleted once the server takes
// it.
Routine Profile::UploadCGX(std::string filename, std::string saveName) {
    Log::Info("Uploading CGX");
    if (!Strings::Contains(Files::NameOf(filename), "-.kvt")) {
        Log::Info("{} DOES NOT EXIST", filename);
        co_return;
    }
    std::optional<std::string> bytes = BytesToSend(filename);
    if (!bytes) co_return;
    const std::string api = API_SAVECGX + "CGX/" + Strings::UrlEncode(saveName);
    Request reply = Send(ApiCall(api, std::move(bytes)));
    co_await reply;
    if (!WasAccepted(reply)) co_return LogFailure("CGX upload error", api, reply, filename);
    Log::Info("UPLOADED CGX SUCCESSFULLY {}", filename);
    Files::Delete(filename);
}

Routine Profile::UploadCalibrationKVT(int64_t sessionId, std::string KVTfileName) {
    Log::Info("Uploading KVT Calibration");
    // A name of 20 characters is cut to its first 15; a shorter one stays whole. This file stays
    // on the device even after a successful upload.
    const std::string path = FileHandler::PATH() + KVTfileName.substr(0, CALIBRATION_NAME_LENGTH) + ".kvt";
    std::optional<std::string> bytes = BytesToSend(path);
    if (!bytes) co_return;
    const std::string api = fmt::format("{}/{}/kvt", API_UPLOADCALIBRATIONKVT, sessionId);
    Request reply = Send(ApiCall(api, std::move(bytes)));
    co_await reply;
    if (!WasAccepted(reply)) co_return LogFailure("KVT Calibration upload error", api, reply, path);
    Log::Info("UPLOADED KVT Calibration SUCCESSFULLY {}", path);
}
