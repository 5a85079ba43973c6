#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/net/request.h"

/// Sends requests and watches how they end. With `useErrorHandler` the outcome goes into the shared status of
/// `DatabaseHandler`, before anybody who waits for the request goes on.
class HTTP : public Component {
public:
    /// The values of `DatabaseHandler::internetStatus` and of a ping's result.
    static constexpr int REACHED = 1;
    static constexpr int TIMED_OUT = 0;
    static constexpr int NO_CONNECTION = -1;

    static constexpr int OK = 200;
    static constexpr int FOUND = 302;
    static constexpr int UNAUTHORIZED = 401;
    static constexpr int NOT_FOUND = 404;
    static constexpr int GATEWAY_TIMEOUT = 504;

    Request GET(const std::string& url, bool useErrorHandler);
    Request GET(const std::string& url, const std::string& api, const Request::Fields& headers, bool useErrorHandler);
    /// Posts a form.
    Request POST(const std::string& url, const std::string& api, const Request::Fields& post, bool useErrorHandler);
    /// Posts the bytes as they are.
    Request POST(const std::string& url, const std::string& api, const std::string& post,
                 const Request::Fields& headers, bool useErrorHandler);

    /// The endpoint in a full address: "gameState" of "https://host/api/common/gameState?id=1".
    static std::string pingAPIFilter(const std::string& url);

private:
    Request Watched(Request request, bool useErrorHandler, const std::string& api);
    Routine WaitForRequest(Request request, std::string api);
};
