/*
 * Takes a request from its path to a reply: find the route, open a transaction, check the user if
 * the route asks for it, run the handler, commit. Refusals and other exceptions end in a reply
 * here and leave the transaction uncommitted.
 */
#include "standins/server/server_router.h"

#include <optional>

#include "engine/core/log.h"
#include "engine/text/strings.h"
#include "standins/server/server_sessions.h"

namespace {

using Steps = std::vector<std::string>;

Steps StepsOf(const std::string& path) {
    Steps steps = Strings::Split(path, '/');
    // Leading, doubled and trailing slashes leave empty steps; without them "/api//x/" equals
    // "/api/x".
    std::erase(steps, "");
    return steps;
}

/// What stands at the pattern's wildcards, when the path fits it.
std::optional<Steps> Match(const Steps& pattern, const Steps& path) {
    if (pattern.size() != path.size()) return std::nullopt;
    Steps arguments;
    for (size_t i = 0; i < path.size(); ++i) {
        if (pattern[i] == "*") {
            arguments.push_back(path[i]);
        } else if (pattern[i] != path[i]) {
            return std::nullopt;
        }
    }
    return arguments;
}

}  // namespace

// The folder is read from the member, as the parameter has been moved from by then; `options` must
// stay declared before `store`.
ServerRouter::ServerRouter(ServerOptions serverOptions) : options(std::move(serverOptions)), store(options.folder) {}

// Takes no lock, and a growing list moves its routes, so they must be added before requests come
// in.
void ServerRouter::Add(std::string method, const std::string& pattern, Access access, Handler handler) {
    routes.push_back({std::move(method), StepsOf(pattern), access, std::move(handler)});
}

ServerReply ServerRouter::Answer(ServerRequest request) {
    // Held until the reply is ready. A handler that called Answer again would lock the same mutex
    // twice and hang.
    std::scoped_lock lock(mutex);
    try {
        const Route& route = FindRoute(request);
        auto transaction = store.Begin();
        if (route.access == Access::SignedIn) Authenticate(request);
        ServerReply reply = route.handler({request, store, options});
        transaction.commit();
        return reply;
    } catch (const ServerRefusal& refusal) {
        return ServerReply::Refused(refusal);
    } catch (const std::exception& error) {
        // The details go to the log, and the client learns only that the server failed.
        Log::Error("The local server failed on {} {}: {}", request.method, request.path, error.what());
        return ServerReply::Refused({500, "The server failed."});
    }
}

const ServerRouter::Route& ServerRouter::FindRoute(ServerRequest& request) const {
    const Steps path = StepsOf(request.path);
    // The first fit wins, so a fixed path must be added before a wildcard that also fits it.
    for (const Route& route : routes) {
        if (route.method != request.method) continue;
        if (auto arguments = Match(route.steps, path)) {
            request.arguments = std::move(*arguments);
            return route;
        }
    }
    throw ServerRefusal{404, "No such endpoint."};
}

void ServerRouter::Authenticate(ServerRequest& request) {
    if (ServerSecrets::Fingerprint(request.Header("tarvel-api-key")) != ServerSecrets::Fingerprint(options.apiKey)) {
        throw ServerRefusal{401, "The API key is wrong."};
    }
    auto user = ServerSessions(store).UserOf(request.Token());
    if (!user) throw ServerRefusal{401, "The token is not valid."};
    request.userId = *user;
}
