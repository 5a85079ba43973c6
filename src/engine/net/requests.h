#pragma once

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
    /// `maxRealSeconds` goes on, but is never waited for again.
    static void WaitForAll(float maxRealSeconds);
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
