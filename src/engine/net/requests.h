#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/net/request.h"

/// All requests that are under way.
class Requests {
public:
    /// Moves them on without waiting and marks the finished ones done. The frame calls it at its start.
    static void Poll();
    /// Waits in real time until all have finished, for the next `Poll` to report. A request that outlasts
    /// `maxRealSeconds` goes on, but is never waited for again. `isHeld` tells by a request's local port whether the
    /// server keeps it waiting on purpose; while it does, the request is not waited for.
    static void WaitForAll(float maxRealSeconds, const std::function<bool(int port)>& isHeld = {});
    /// Imitates a slow network: requests that start from now on take at least so many seconds of unscaled app time.
    static void SetLatency(float seconds);
    static int Running();
    static void AbortAll();

private:
    friend class Request;

    static Request Start(const char* method, const std::string& url, std::optional<std::string_view> body,
                         const Request::Fields& headers);
    static void Abort(const Request& request);
};
