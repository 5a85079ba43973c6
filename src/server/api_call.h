#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/net/request.h"

/// A request with the API headers that may be sent more than once. Copies share the latest reply.
///
///     ApiCall call(API_USERINFO);
///     Run sending = StartRoutine(SendOrForceLogout(call));
///     co_await sending;
///     if (!call.Reply().Failed()) Read(ReplyJson(call.Reply()));
class ApiCall {
public:
    /// A GET of the path with its query, or with a body a POST.
    explicit ApiCall(std::string pathAndQuery, std::optional<std::string> postedBody = std::nullopt)
        : api(std::move(pathAndQuery)), body(std::move(postedBody)) {}

    /// Failed as long as nothing has been sent.
    const Request& Reply() const { return *reply; }

private:
    friend class Profile;

    std::string api;
    std::optional<std::string> body;
    std::shared_ptr<Request> reply = std::make_shared<Request>();
};
