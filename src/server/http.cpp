/*
 * Sends GET and POST requests, each overload joining `url` and `api` and handing the request to
 * `Watched`. With the error handler on, `WaitForRequest` runs beside the caller and sorts the end
 * of the request into the fields of `DatabaseHandler::instance`. The caller gets the request back
 * at once in either case and waits for it on its own. `pingAPIFilter` stands apart and only cuts
 * text.
 */
#include "server/http.h"

#include "engine/core/log.h"
#include "records/database_handler.h"
#include "server/endpoints.h"
#include "server/replies.h"

Request HTTP::GET(const std::string& url, bool useErrorHandler) { return GET(url, "", {}, useErrorHandler); }

Request HTTP::GET(const std::string& url, const std::string& api, const Request::Fields& headers,
                  bool useErrorHandler) {
    return Watched(Request::Get(url + api, headers), useErrorHandler, api);
}

Request HTTP::POST(const std::string& url, const std::string& api, const Request::Fields& post, bool useErrorHandler) {
    return Watched(Request::PostForm(url + api, post), useErrorHandler, api);
}

Request HTTP::POST(const std::string& url, const std::string& api, const std::string& post,
                   const Request::Fields& headers, bool useErrorHandler) {
    return Watched(Request::Post(url + api, post, headers), useErrorHandler, api);
}

std::string HTTP::pingAPIFilter(const std::string& url) {
    for (std::string_view word : {"common", "/api", "registration"}) {
        const size_t found = url.find(word);
        if (found == std::string::npos) continue;
        // The 1 skips the slash after the word. `std::min` keeps `substr` from throwing when the
        // address ends with the word; the endpoint is then empty.
        std::string endpoint = url.substr(std::min(found + word.size() + 1, url.size()));
        endpoint = endpoint.substr(0, endpoint.find('?'));
        if (endpoint.ends_with(' ')) endpoint.pop_back();
        return endpoint;
    }
    return url;
}

Request HTTP::Watched(Request request, bool useErrorHandler, const std::string& api) {
    if (useErrorHandler) StartRoutine(WaitForRequest(request, api));
    return request;
}

// Both parameters are taken by value, since the routine goes on after `Watched` has returned and a
// reference to the caller's `api` could dangle.
Routine HTTP::WaitForRequest(Request request, std::string api) {
    co_await request;
    const Ref<DatabaseHandler> shared = DatabaseHandler::instance;
    // The reply to a log-in holds the access token.
    const std::string logged = api == Endpoints::API_LOGIN ? "" : Excerpt(request);
    if (!request.Failed()) {
        Log::Info("Request succeeded: {}", logged);
        shared->internetStatus = REACHED;
    } else if (!request.HasReply()) {
        Log::Info("No Internet Connection");
        shared->internetStatus = NO_CONNECTION;
    } else if (request.Status() == GATEWAY_TIMEOUT) {
        Log::Info("Request Timed Out. Ping again");
        shared->internetStatus = TIMED_OUT;
    } else if (request.Status() == UNAUTHORIZED) {
        Log::Info("Authentication Failed. Please relog in");
        // A refused token goes into `internetErrorCode` and leaves `internetStatus` as it was, as
        // the refusals below do.
        shared->internetErrorCode = UNAUTHORIZED;
    } else {
        Log::Info("Request refused with {}: {}", request.Status(), logged);
    }
}
