#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

class Json;

/// A request as the local server receives it.
struct ServerRequest {
    std::string method;
    std::string path;
    /// The path with its query, as it was sent.
    std::string target;
    /// By lower-case name.
    std::map<std::string, std::string> headers;
    /// The fields of the query and of a form.
    std::map<std::string, std::string> fields;
    std::string body;
    /// The client's; 0 when the request came past the network.
    int port = 0;

    /// What stood at each "*" of the route's pattern. Set by the router.
    std::vector<std::string> arguments;
    /// Whose token came with the request. Set by the router on the routes that need one.
    int64_t userId = 0;

    /// Each is empty when the request has none of that name.
    std::string Header(const std::string& name) const;
    std::string Field(const std::string& name) const;
    std::string Token() const;

    // Each throws a `ServerRefusal` when the field holds something else.
    int64_t NumberField(const std::string& name, int64_t fallback) const;
    /// The fields "startDate" and "endDate" as UTC texts; without them the period is open at that end.
    std::string StartOfPeriod() const;
    std::string EndOfPeriod() const;

    /// The body, in which the app writes bare `True` and `False`. Throws a `ServerRefusal` unless it is an object.
    Json JsonBody() const;
};
