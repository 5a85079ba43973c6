/*
 * Posts the results of plays and, later, brings to the server what did not get there. UploadResult
 * sends the mental state session first, because the result carries its id, then posts the result
 * and lets TakeResultReply record the outcome. ResendInTurn first looks on the server for a play,
 * posts it if it is missing, and then sends its recordings. Progress is shared through PlayUploads
 * under the completion date, and the UnderWay objects make resends wait for uploads that are still
 * running.
 */
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/storage/files.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/score_panel.h"
#include "headband/mental_state_data_handler.h"
#include "records/database_handler.h"
#include "records/util.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/uploads/file_handler.h"
#include "server/uploads/game_result.h"
#include "server/uploads/kept_result_ids.h"
#include "server/uploads/play_uploads.h"
#include "server/uploads/rejected_recordings.h"
#include "server/uploads/unanswered_posts.h"

namespace {

constexpr float SECONDS_AFTER_SCORE_PANEL = 2;
// LookForResult reads a single page and takes a play that isn't on it for missing, so a whole day
// has to fit.
constexpr int MOST_PLAYS_A_DAY = 1000;

bool HasRecordings(const Gamescore& row) {
    const std::string basePath = FileHandler::FILEPATH() + row.fileName;
    return !row.fileName.empty() && (Files::Exists(basePath + ".kvtx") || Files::Exists(basePath + ".kvt"));
}

/// Recordings can only be sent under an id.
bool NeedsPosting(const Gamescore& row) {
    // With recordings the id alone decides: a play that was accepted without one is still looked
    // up.
    if (HasRecordings(row)) return PlayUploads::Of(row.completionDate).resultId == 0;
    return row.uploadStatus == 0 && !PlayUploads::IsAccepted(row.completionDate);
}

/// An earlier play has a session to send only if that has been kept in its file.
Run SendSession(const std::string& completedTime, bool isInRecorder) {
    const Ref<MentalStateDataHandler> recorder = MentalStateDataHandler::instance;
    // The file is tried just when the session isn't in the recorder. The empty Run means that
    // there is nothing to send, and callers await it all the same.
    if (!recorder || !(isInRecorder || recorder->LoadFallBackFile(completedTime))) return {};
    return recorder->SaveMentalStateData(completedTime);
}

}  // namespace

void Profile::UploadScore(const GameResult& result, bool updateDuringSync, bool mssAlreadyLoaded) {
    StartRoutine(UploadResult(result, updateDuringSync, mssAlreadyLoaded));
}

Routine Profile::UploadResult(GameResult result, bool updateDuringSync, bool mssAlreadyLoaded) {
    const PlayUploads::UnderWay underWay;
    uploadScoreResultsStatus = PlayUploads::OPEN;
    if (result.completedTime.empty()) {
        // An empty time means that the play has just ended. The time has to be set before anything
        // below, as it is the key to the play's entry.
        co_await Until([] { return ScorePanel::b_on; });
        co_await Seconds(SECONDS_AFTER_SCORE_PANEL);
        result.completedTime = FileHandler::GetUTCTimeString();
    }
    PlayUploads::Of(result.completedTime).outcome = PlayUploads::OPEN;
    // Lets Upload find the play that a recording belongs to.
    if (mssAlreadyLoaded) PlayUploads::Of(result.completedTime).baseName = TrackingDataClass::savedFileGameName;

    mentalStateSessionId = -1;
    Run session = SendSession(result.completedTime, mssAlreadyLoaded);
    co_await session;

    const std::string record = result.ToJson(PlayUploads::Of(result.completedTime).sessionId).ToText();
    Log::Info("Json: {}", record);
    // Noted before sending. If no reply comes in time the note stays, and LookForResult won't take
    // the play's absence for a failure.
    UnansweredPosts::Note(result.completedTime);
    Request reply = Send(ApiCall(API_UPLOADRESULT, record));
    const float deadline = Clock::RealNow() + PlayUploads::PATIENCE_SECONDS;
    co_await Until([&] { return reply.IsDone() || Clock::RealNow() >= deadline; });
    // Asked before Abort, so that only a reply that came in time settles the post. The server may
    // still take one that was cut off.
    if (reply.IsDone()) UnansweredPosts::Settle(result.completedTime);
    reply.Abort();
    Log::Info("POST Response: {}", Excerpt(reply));
    TakeResultReply(result, reply, updateDuringSync);
}

void Profile::TakeResultReply(const GameResult& result, const Request& reply, bool updateDuringSync) {
    const bool accepted = WasAccepted(reply);
    PlayUploads::Play& play = PlayUploads::Of(result.completedTime);
    uploadScoreResultsStatus = play.outcome = accepted ? PlayUploads::ACCEPTED : PlayUploads::FAILED;
    play.answered = WasAnswered(reply);
    DatabaseHandler::instance->TakeUploadOutcome(result.completedTime, play.outcome);
    if (!accepted || updateDuringSync) return;

    // Without a numeric id the play is accepted but resultId isn't set, and recordings can't be
    // sent until a lookup finds one.
    if (const Json answer = ReplyJson(reply); answer["id"].IsNumber()) {
        gameResultID = play.resultId = answer["id"].AsInt64();
        lastUploadedCompletedDate = result.completedTime;
    }
    if (MainGame::instance) MainGame::instance->StartRoutine(MainGame::instance->UpdateGameTime(result.gameId));
}

void Profile::TakeSessionId(const std::string& completedTime, int64_t id) {
    PlayUploads::Of(completedTime).sessionId = mentalStateSessionId = id;
}

Run Profile::ResendPlay(const Gamescore& row, BehaviourInfo behaviour) {
    return StartRoutine(ResendInTurn(row, behaviour));
}

Routine Profile::ResendInTurn(Gamescore row, BehaviourInfo behaviour) {
    co_await Until([] { return !PlayUploads::IsAnyUnderWay(); });
    // Taken right after the wait with no co_await in between, so that the turn isn't given away.
    const PlayUploads::UnderWay underWay;
    const Ref<DatabaseHandler> database = DatabaseHandler::instance;
    const std::string& completed = row.completionDate;
    const std::string basePath = FileHandler::FILEPATH() + row.fileName;
    // Presumed until a request below finds otherwise; a play that needs no request stays answered.
    PlayUploads::Of(completed).answered = true;
    if (PlayUploads::Play& play = PlayUploads::Of(completed); play.resultId == 0 && HasRecordings(row))
        play.resultId = KeptResultIds::Of(basePath);

    bool isMissing = false;
    if (NeedsPosting(row)) {
        // The reply to an earlier post may have been lost.
        Run looking = StartRoutine(LookForResult(row));
        co_await looking;
        isMissing = PlayUploads::Of(completed).outcome == PlayUploads::FAILED;
        // FAILED means that the server lacks the play, so it is posted below. ACCEPTED goes on to
        // the recordings. OPEN means that it can't be known yet, and posting now could create the
        // play twice.
        if (!isMissing && !PlayUploads::IsAccepted(completed)) co_return;
    }
    if (isMissing) {
        GameResult result = GameResult::Of(row);
        if (behaviour == BehaviourInfo::LeftOut) result.behaviourTracking = Json();
        // updateDuringSync is false so that TakeResultReply takes the id, which the recordings
        // need.
        Run posting = StartRoutine(UploadResult(result, false, false));
        co_await posting;
        if (!PlayUploads::IsAccepted(completed)) co_return;
        if (row.Date.empty()) database->changeDate(completed);
    }
    PlayUploads::Of(completed).outcome = PlayUploads::ACCEPTED;
    database->changeUploadStatus(completed);

    if (!HasRecordings(row)) {
        database->setFileNameNull(completed);
    } else if (const int64_t resultId = PlayUploads::Of(completed).resultId; resultId != 0) {
        Log::Info("Upload delay KVT/X files. in checkNotUploaded {} ID is {}", basePath, resultId);
        Run sending = StartRoutine(delayedUploadFile(basePath, resultId, completed));
        co_await sending;
    } else {
        Log::Warning("The server tells no id for the recordings {}; they stay on the device", basePath);
        RejectedRecordings::Add(basePath);
        // Without a name the row is not tried again, though the files remain.
        database->setFileNameNull(completed);
    }
}

/// Leaves the play accepted if the server has it, failed if not, and open if that can't be known.
Routine Profile::LookForResult(Gamescore row) {
    PlayUploads::Of(row.completionDate).outcome = PlayUploads::OPEN;
    // Cut to the day: a play at 14:20 is looked for from that midnight to the next.
    const DateTime day = DateTime::Parse(row.Date.empty() ? row.completionDate : row.Date).value_or(DateTime()).Date();
    Request reply =
        Send(ApiCall(API_QUERYRESULT + SetQueryString({{"gameId", std::to_string(row.gameId)},
                                                       {"max", std::to_string(MOST_PLAYS_A_DAY)},
                                                       {"offset", "0"},
                                                       {"startDate", day.Format(UTC_TIME_FORMAT)},
                                                       {"endDate", day.AddDays(1).Format(UTC_TIME_FORMAT)}})));
    co_await reply;
    PlayUploads::Play& play = PlayUploads::Of(row.completionDate);
    play.answered = WasAnswered(reply);
    const Json results = ReplyJson(reply)["data"];
    if (!WasAccepted(reply) || !results.IsArray()) co_return;
    // Set before the search and overruled by a match. If an earlier post may still arrive, a play
    // that isn't found stays OPEN.
    if (!UnansweredPosts::MayStillArrive(row.completionDate)) play.outcome = PlayUploads::FAILED;
    for (const Json& result : results.Items()) {
        // The dates must match as text, character for character. If several results match, the
        // last one gives the id.
        if (result["dateTimeCompleted"].AsString() != row.completionDate) continue;
        play.outcome = PlayUploads::ACCEPTED;
        play.resultId = result["id"].AsInt64();
        UnansweredPosts::Settle(row.completionDate);
    }
}

Routine Profile::ResendSession(Gamescore row) {
    co_await Until([] { return !PlayUploads::IsAnyUnderWay(); });
    const PlayUploads::UnderWay underWay;
    // False because the recorder may hold another play's session by now; this one has to come from
    // its file.
    Run sending = SendSession(row.completionDate, false);
    co_await sending;
}
