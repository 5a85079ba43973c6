#pragma once

#include <string>

class Json;

/// Thrown by a route to refuse its request. Whatever the route has written to the store is undone.
struct ServerRefusal {
    int status;
    std::string message;
    /// What the app tells refusals apart by, such as "REG002". Most have none.
    std::string code;
};

/// What the local server sends back.
struct ServerReply {
    int status = 200;
    std::string body;
    std::string contentType = "application/json";
    /// The connection breaks after half of the body.
    bool cutOff = false;

    static ServerReply Ok(const Json& json);
    /// `{"data": value}`.
    static ServerReply Data(const Json& value);
    static ServerReply Refused(const ServerRefusal& refusal);
};
