/*
 * Sets the accepted posts of each play against the mishaps that could explain a repeat. Each
 * method that touches the maps takes the lock itself, and the mutex isn't recursive, so none may
 * call another while it holds the lock.
 */
#include "tests/driver/post_counter.h"

#include <fmt/core.h>

#include "engine/storage/json.h"
#include "server/endpoints.h"
#include "tests/driver/driver.h"

ServerReply PostCounter::PassOn(LocalServer& server, const ServerRequest& request) {
    // No lock is held while the server answers, so a slow answer doesn't hold up other threads.
    const ServerReply reply = server.Answer(request);
    if (request.path == Endpoints::API_UPLOADRESULT && reply.status == 200)
        Note(request.JsonBody()["dateTimeCompleted"].AsString());
    return reply;
}

void PostCounter::Note(const std::string& play) {
    const std::lock_guard lock(mutex);
    ++posts[play];
    if (repliesAreLate) ++excuses[play];
}

std::map<std::string, int> PostCounter::Posts() const {
    const std::lock_guard lock(mutex);
    return posts;
}

void PostCounter::Excuse(const std::string& play) {
    const std::lock_guard lock(mutex);
    ++excuses[play];
}

void PostCounter::SetRepliesLate(bool late) {
    const std::lock_guard lock(mutex);
    repliesAreLate = late;
}

void PostCounter::ExpectNoneDoubled() const {
    const std::lock_guard lock(mutex);
    for (const auto& [play, count] : posts) {
        const int mishaps = excuses.contains(play) ? excuses.at(play) : 0;
        // The first post needs no excuse: with one mishap two posts pass, and a third throws.
        if (count > 1 + mishaps)
            throw DriveFailure(
                fmt::format("the play of {} was posted {} times, with {} mishaps", play, count, mishaps));
    }
}
