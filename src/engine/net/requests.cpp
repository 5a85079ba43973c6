/*
 * Runs all transfers on one libcurl multi handle, on the caller's thread. `Start` adds a transfer
 * to the list and launches it, and `Drive` lets libcurl work and notes which have ended. Such a
 * transfer stays in the list until `Poll` reports it and drops it; only an abort reports at once.
 * `WaitForAll` drives but does not report, so a `Poll` must follow.
 */
#include "engine/net/requests.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <list>

#include "engine/core/clock.h"
#include "engine/net/http_transfer.h"

namespace {

// The longest sleep between two questions to `isHeld`.
constexpr std::chrono::milliseconds HOLDS_ASKED_EVERY{2};

/// The transfers whose requests are not yet done, and the libcurl handle that drives them.
class Traffic {
public:
    void Launch(HttpTransfer& transfer) {
        if (!multi) multi = curl_multi_init();
        // A transfer that cannot be added fails here, but its request learns of it in a later
        // `Poll`, like any other end.
        if (CURLMcode code = curl_multi_add_handle(multi, transfer.Handle())) transfer.Fail(curl_multi_strerror(code));
        // It connects, and then sends: the server may hang up before a slow machine has its next frame.
        Drive();
        Drive();
    }

    void Drive() {
        int count = 0;
        // Does what is possible without waiting. The header and body callbacks run inside this
        // call.
        curl_multi_perform(multi, &count);
        while (CURLMsg* message = curl_multi_info_read(multi, &count)) {
            HttpTransfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            transfer->Finish(message->data.result);
        }
    }

    void AwaitActivity(std::chrono::milliseconds longest) {
        // Returns early when a connection has something to do.
        curl_multi_poll(multi, nullptr, 0, static_cast<int>(longest.count()), nullptr);
    }

    void ReportEnded() {
        // With a latency of 0.5, a reply that came after 0.2 seconds waits here for the other 0.3.
        ReportIf([](const HttpTransfer& transfer) { return transfer.HasEnded() && transfer.due <= Clock::RealNow(); });
    }

    void AbortIf(auto chosen) {
        for (HttpTransfer& transfer : transfers) {
            // Overrides even a whole reply that has ended but is not yet reported.
            if (chosen(transfer)) transfer.Fail("Request aborted");
        }
        ReportIf(chosen);
    }

    // A list, because libcurl holds pointers to the transfers: adding or removing one must not
    // move the others.
    std::list<HttpTransfer> transfers;
    float latency = 0;

private:
    void ReportIf(auto chosen) {
        transfers.remove_if([&](HttpTransfer& transfer) {
            if (!chosen(transfer)) return false;
            // Must come before the transfer is destroyed, as libcurl wants a handle out of the
            // multi handle before its cleanup.
            curl_multi_remove_handle(multi, transfer.Handle());
            transfer.Report();
            return true;
        });
    }

    CURLM* multi = nullptr;
};

// Never destroyed: the destructors of other statics may still abort a request.
Traffic& TheTraffic() {
    static auto* traffic = new Traffic;
    return *traffic;
}

}  // namespace

void Requests::Poll() {
    if (Running() == 0) return;
    TheTraffic().Drive();
    TheTraffic().ReportEnded();
}

void Requests::WaitForAll(float maxRealSeconds, const std::function<bool(int port)>& isHeld) {
    using namespace std::chrono;
    Traffic& traffic = TheTraffic();
    // Rounded up, so that a wait of 0.0005 seconds becomes 1 ms and not 0.
    auto deadline = steady_clock::now() + ceil<milliseconds>(duration<float>(maxRealSeconds));
    auto isAwaited = [&](const HttpTransfer& transfer) {
        return !transfer.HasEnded() && !transfer.overdue && !(isHeld && isHeld(transfer.LocalPort()));
    };
    while (std::ranges::any_of(traffic.transfers, isAwaited)) {
        // Rounding up also keeps the last fraction of a millisecond from turning into polls that
        // do not sleep.
        auto left = ceil<milliseconds>(deadline - steady_clock::now());
        if (left <= 0ms) break;
        // That a request is held is no activity.
        traffic.AwaitActivity(isHeld ? std::min(left, HOLDS_ASKED_EVERY) : left);
        traffic.Drive();
    }
    // After a timeout this marks what was still awaited. Held requests are not marked, so a later
    // wait can include them once they are let go.
    for (HttpTransfer& transfer : traffic.transfers) transfer.overdue |= isAwaited(transfer);
}

// Read only in `Start`, so requests already under way keep their time.
void Requests::SetLatency(float seconds) { TheTraffic().latency = seconds; }

int Requests::Running() { return static_cast<int>(TheTraffic().transfers.size()); }

void Requests::AbortAll() {
    TheTraffic().AbortIf([](const HttpTransfer&) { return true; });
}

Request Requests::Start(const char* method, const std::string& url, std::optional<std::string_view> body,
                        const Request::Fields& headers) {
    HttpTransfer& transfer = TheTraffic().transfers.emplace_back(method, url, body, headers);
    transfer.due = Clock::RealNow() + TheTraffic().latency;
    // One that failed in its constructor is never launched, but stays listed for `Poll`, so it is
    // not done inside this call either.
    if (!transfer.HasEnded()) TheTraffic().Launch(transfer);
    return transfer.TheRequest();
}

void Requests::Abort(const Request& request) {
    // Compares the shared outcome, so any copy can abort the exchange. A request that is done has
    // left the list and matches nothing.
    TheTraffic().AbortIf([&](const HttpTransfer& transfer) { return transfer.Serves(request); });
}
