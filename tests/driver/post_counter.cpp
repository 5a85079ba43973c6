#include "tests/driver/post_counter.h"

#include "engine/storage/json.h"
#include "server/profile.h"

ServerReply PostCounter::PassOn(LocalServer& server, const ServerRequest& request) {
    const ServerReply reply = server.Answer(request);
    if (request.path == Profile::API_UPLOADRESULT && reply.status == 200) {
        const std::lock_guard lock(mutex);
        ++posts[request.JsonBody()["dateTimeCompleted"].AsString()];
    }
    return reply;
}

std::map<std::string, int> PostCounter::Posts() const {
    const std::lock_guard lock(mutex);
    return posts;
}
