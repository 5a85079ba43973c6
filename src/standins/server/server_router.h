#pragma once

#include <functional>
#include <mutex>
#include <string>
#include <vector>

#include "standins/server/server_options.h"
#include "standins/server/server_reply.h"
#include "standins/server/server_request.h"
#include "standins/server/server_store.h"

/// Finds a request's route, checks who asks, and runs the route in a transaction, one request at a time.
class ServerRouter {
public:
    /// What a route works with.
    struct Call {
        const ServerRequest& request;
        ServerStore& store;
        const ServerOptions& options;
    };
    using Handler = std::function<ServerReply(const Call&)>;

    enum class Access {
        Anybody,
        /// Needs the API key and a token. Every query of such a route is limited to `request.userId`.
        SignedIn,
    };

    explicit ServerRouter(ServerOptions serverOptions);

    /// A "*" in the pattern stands for one step of the path: "/api/common/gameState/*/*".
    void Add(std::string method, const std::string& pattern, Access access, Handler handler);
    ServerReply Answer(ServerRequest request);

    const ServerOptions options;
    ServerStore store;

private:
    struct Route {
        std::string method;
        std::vector<std::string> steps;
        Access access;
        Handler handler;
    };

    const Route& FindRoute(ServerRequest& request) const;
    void Authenticate(ServerRequest& request);

    std::vector<Route> routes;
    std::mutex mutex;
};
