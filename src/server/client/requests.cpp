/*
 * Sends calls to the server and decides what follows a failure. Send makes one attempt and puts
 * the reply into the call, where the copies of that call see it too. The routines above it differ
 * in when they resend: SendOrForceLogout ends in a pop-up, SendWhileReachable gives up quietly,
 * and SendThroughTimeOuts resends after a time-out alone. Some of them judge by a connection
 * status that the whole app shares, so it has to be read right after the reply.
 */
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "server/check_internet_connection.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

constexpr float RESEND_PAUSE = 0.1f;
/// Since the first request, after which none is sent again.
constexpr float RESENDING_SECONDS = 15;

int SharedStatus() { return DatabaseHandler::instance->internetStatus; }

}  // namespace

Request::Fields Profile::GetAPIHeader() const {
    return {{"Authorization", "Bearer " + d_token->m_Data},
            {"content-type", "application/json"},
            {"TARVEL-API-KEY", Settings::Get("api_key")}};
}

// Values are encoded but keys are not. Two pairs give "?max=10&offset=0", and an empty list gives
// a bare "?".
std::string Profile::SetQueryString(const Request::Fields& tmpList) {
    std::vector<std::string> pairs;
    for (const auto& [key, value] : tmpList) pairs.push_back(key + "=" + Strings::UrlEncode(value));
    return "?" + Strings::Join(pairs, "&");
}

Run Profile::Ping() { return StartRoutine(CheckInternetConnection::instance->PingServer()); }

bool Profile::ServerWasReached() { return CheckInternetConnection::instance->HasInternet; }

Routine Profile::InternetCheck() {
    Run ping = Ping();
    co_await ping;
    b_internet = ServerWasReached();
    co_await NextFrame();
}

// Returns before the reply is there, so the caller must await it. A body makes it a POST, none a
// GET. The watch for an ended session runs beside it, whoever the caller is.
Request Profile::Send(const ApiCall& call) {
    *call.reply = call.body ? http->POST(url, call.api, *call.body, GetAPIHeader(), true)
                            : http->GET(url, call.api, GetAPIHeader(), true);
    StartRoutine(NoticeSessionEnd(call.Reply()));
    return call.Reply();
}

/// In the log-in scene a refused token has answers of its own.
bool Profile::EndsSession(const Request& reply) const {
    return reply.Status() == HTTP::UNAUTHORIZED && Scenes::CurrentName() != "login" && !IsLoggingOut();
}

Routine Profile::NoticeSessionEnd(Request reply) {
    co_await reply;
    if (EndsSession(reply)) MainPopUpHandler::Request(&MainPopUpHandler::DisplayForceLogout);
}

// Also returns normally after the pop-up has been answered, so callers still have to check the
// reply.
Routine Profile::SendOrForceLogout(ApiCall call, LogoutPopUp popUp) {
    const float end = Clock::RealNow() + RESENDING_SECONDS;
    // Round 0 is the first send, so there are at most RESENDS + 1. The time is checked before a
    // send; one begun in time may run past the end.
    for (int resends = 0; resends <= RESENDS && Clock::RealNow() < end; ++resends) {
        Request reply = Send(call);
        co_await reply;
        if (EndsSession(reply)) co_return;
        // Read at once: during the pause other requests and scene changes write the status too.
        const bool reached = SharedStatus() == HTTP::REACHED;
        if (resends > 0) co_await Seconds(RESEND_PAUSE);
        if (reached) co_return;
    }
    // A refusal leaves the shared status as it was, and each scene begins with a bad one.
    if (WasRefused(call.Reply())) co_return;
    // Cleared before the pop-up is requested, or the answer to an earlier one would end the wait
    // at once.
    MainPopUpHandler::forceLogoutReply = false;
    ShowForcedLogout(popUp);
    co_await Until([] { return MainPopUpHandler::forceLogoutReply; });
}

void Profile::ShowForcedLogout(LogoutPopUp popUp) {
    MainPopUpHandler::Request(tokenFound && popUp == LogoutPopUp::ByToken
                                  ? &MainPopUpHandler::DisplayErrorForceLogoutDuringLogin
                                  : &MainPopUpHandler::DisplayErrorForceLogout);
}

/// A failed read leaves nothing, since the reply before it may be another query's or another user's.
Routine Profile::ReadReplyText(std::string api) {
    const ApiCall read(api);
    Run sending = StartRoutine(SendOrForceLogout(read));
    co_await sending;
    tmpjsonGame = WasAccepted(read.Reply()) ? read.Reply().Text() : "";
}

Routine Profile::SendWhileReachable(ApiCall call, int mostResends) {
    Run ping = Ping();
    co_await ping;
    // Even after a failed ping the call goes out once, since round 0 passes the test against 0.
    const int allowed = ServerWasReached() ? mostResends : 0;
    const float end = Clock::RealNow() + RESENDING_SECONDS;
    for (int resends = 0; resends <= allowed && call.Reply().Failed() && Clock::RealNow() < end; ++resends) {
        Request reply = Send(call);
        co_await reply;
        if (resends > 0) co_await Seconds(RESEND_PAUSE);
    }
}

// A first failure other than a time-out is left to the caller. After a time-out, resends go to
// `resendTo` if given, until the server is reached or the rounds or the time run out.
Routine Profile::SendThroughTimeOuts(ApiCall call, std::string resendTo) {
    const float end = Clock::RealNow() + RESENDING_SECONDS;
    Request reply = Send(call);
    co_await reply;
    if (SharedStatus() != HTTP::TIMED_OUT) co_return;
    if (!resendTo.empty()) call.api = resendTo;
    for (int resends = 0; resends < RESENDS && SharedStatus() != HTTP::REACHED && Clock::RealNow() < end; ++resends) {
        // The same token would be refused again.
        if (reply.Status() == HTTP::UNAUTHORIZED) co_return;
        reply = Send(call);
        co_await reply;
    }
}

// Goes round Send, so it carries no token header and its reply isn't checked.
Routine Profile::postUploadTime(std::string APICall) {
    const Request::Fields record = {{"appId", "Vennora"}, {"userId", d_email->m_Data}, {"logString", APICall}};
    Request reply = http->POST(url, API_LOG, record, true);
    co_await reply;
}
