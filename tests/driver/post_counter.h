#pragma once

#include <map>
#include <mutex>
#include <string>

#include "standins/server/local_server.h"

/// Counts how often the result of each play reaches the server, whose own table keeps a repeated one only once.
class PostCounter {
public:
    /// Notes the request and lets the server answer it. Any thread may call it.
    ServerReply PassOn(LocalServer& server, const ServerRequest& request);
    /// By the plays' completion times.
    std::map<std::string, int> Posts() const;

private:
    mutable std::mutex mutex;
    std::map<std::string, int> posts;
};
