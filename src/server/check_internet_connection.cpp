/*
 * Pings the server and sums up the outcome in two members, PingServerResult and HasInternet.
 * PingServer waits for a reply or the deadline, whichever comes first, and lets ResultOf classify
 * the request. WhenCreated keeps the first instance and removes later ones.
 */
#include "server/check_internet_connection.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "server/profile.h"

namespace {

constexpr float PATIENCE_SECONDS = 5;

/// Removes the requester, and so silences its watcher, however the ping ends.
struct OwnRequester {
    Ref<HTTP> http;

    ~OwnRequester() {
        if (http) http->DestroyComponent();
    }
};

int ResultOf(const Request& ping) {
    if (!ping.IsDone() || ping.Status() == HTTP::GATEWAY_TIMEOUT) {
        Log::Info("Request Timed Out. Ping again");
        return HTTP::TIMED_OUT;
    }
    // A redirect counts as reached even where the request is marked as failed, since some server
    // did answer.
    if (ping.Failed() && ping.Status() != HTTP::FOUND) {
        Log::Info("No Internet Connection");
        return HTTP::NO_CONNECTION;
    }
    Log::Info("PING SUCCESS!");
    return HTTP::REACHED;
}

}  // namespace

void CheckInternetConnection::WhenCreated() {
    if (instance) {
        DestroyComponent();
        return;
    }
    instance = this;
    object->KeepAcrossScenes();
}

Routine CheckInternetConnection::PingServer() {
    const OwnRequester own{object->Add<HTTP>()};
    Request ping = own.http->GET(Profile::instance->url + Profile::API_PING, true);
    // Unscaled, so that a ping also ends while a game is paused.
    const float deadline = Clock::RealNow() + PATIENCE_SECONDS;
    co_await Until([&] { return ping.IsDone() || Clock::RealNow() >= deadline; });

    // The result is read before the abort, so that it describes the ping as it stood at the
    // deadline.
    PingServerResult = ResultOf(ping);
    HasInternet = PingServerResult == HTTP::REACHED;
    ping.Abort();
}
