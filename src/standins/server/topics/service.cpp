// What the server tells of itself: that it is there, which versions it serves, and its notices.

#include <algorithm>

#include "standins/server/server_content.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

ServerReply Health(const Call&) { return ServerReply::Ok(Json::Object({{"status", "UP"}})); }

/// The local server is as old as the app that runs it, so every version is served.
ServerReply CheckVersion(const Call& call) {
    const std::string version = call.request.Field("version");
    if (version.empty()) throw ServerRefusal{400, "The version is missing."};
    return ServerReply::Ok(Json::Object({{"version", version}}));
}

/// The local server has no log of its own to add the app's lines to.
ServerReply TakeLogLine(const Call&) { return ServerReply::Ok(Json::Object()); }

ServerReply Notices(std::vector<Json> notices, const ServerRequest& request) {
    std::ranges::stable_sort(notices, {}, [&](const Json& notice) { return notice[request.Field("sort")].AsString(); });
    if (request.Field("order") == "desc") std::ranges::reverse(notices);
    return ServerReply::Data(notices);
}

}  // namespace

void AddServiceRoutes(ServerRouter& router) {
    using enum ServerRouter::Access;
    router.Add("GET", "/registration/health", Anybody, Health);
    router.Add("POST", "/registration/appLog", Anybody, TakeLogLine);
    router.Add("GET", "/registration/applicationValidation", SignedIn, CheckVersion);
    router.Add(
        "GET", "/api/common/activeNotices", SignedIn,
        [notices = ServerContent("notices.json")](const Call& call) { return Notices(notices.Items(), call.request); });
}
