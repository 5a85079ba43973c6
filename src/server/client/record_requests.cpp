// What the requests for assessment and training records have in common.

#include "engine/core/log.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/uploads/unanswered_posts.h"

Routine Profile::PostRecord(std::string api, std::string body, int Profile::* createdID) {
    // What the last creation brought may still arrive, and would then be there twice.
    if (createdID && UnansweredPosts::MayStillArrive(api)) {
        uploadStatus = 0;
        co_return;
    }
    if (createdID) UnansweredPosts::Note(api);
    Request reply = Send(ApiCall(api, body));
    co_await reply;
    if (createdID) UnansweredPosts::Settle(api);
    const Json answer = ReplyJson(reply);
    const bool accepted = WasAccepted(reply) && (!createdID || answer["id"].IsInteger());
    uploadStatus = accepted ? 1 : 0;
    if (!accepted) Log::Error("{}  {}", reply.Error(), Excerpt(reply));
    if (accepted && createdID) this->*createdID = answer["id"].AsInt();
}

Routine Profile::LogRecord(std::string api, int id) {
    const ApiCall call(api + SetQueryString({{"id", std::to_string(id)}}));
    Run sending = StartRoutine(SendOrForceLogout(call));
    co_await sending;
    if (call.Reply().Failed()) {
        Log::Error("{}", call.Reply().Error());
    } else {
        Log::Info("{} found: {}", ReplyJson(call.Reply())["data"].Size(), Excerpt(call.Reply()));
    }
}
