#pragma once

#include <map>
#include <mutex>
#include <string>

#include "standins/server/local_server.h"

/// Counts how often the result of each play reaches the server.
/// A play is known by its completion time. Any thread may call it.
class PostCounter {
public:
    /// Notes the request and lets the server answer it.
    ServerReply PassOn(LocalServer& server, const ServerRequest& request);
    /// Notes a post that the server has accepted.
    void Note(const std::string& play);
    std::map<std::string, int> Posts() const;

    /// A mishap, such as a lost reply or a failed recording, explains one more post of that play.
    void Excuse(const std::string& play);
    /// While the replies come too late for the app, each post explains the next.
    void SetRepliesLate(bool late);
    /// Throws a `DriveFailure` for a repeat that nothing explains.
    void ExpectNoneDoubled() const;

private:
    mutable std::mutex mutex;
    std::map<std::string, int> posts;
    std::map<std::string, int> excuses;
    bool repliesAreLate = false;
};
