/*
 * Joins the router, which answers requests, to a listener that passes them in through the gateway.
 * The routes are added before listening starts, as the listener's threads use the router at once.
 */
#include "standins/server/local_server.h"

#include <fmt/core.h>

#include "standins/server/loopback_listener.h"
#include "standins/server/server_router.h"
#include "standins/server/topics/topics.h"

LocalServer::LocalServer(ServerOptions options, Gateway through)
    : router(std::make_unique<ServerRouter>(std::move(options))),
      gateway(std::move(through)),
      port(router->options.port) {
    for (auto addRoutes : SERVER_TOPICS) addRoutes(*router);
    Start();
}

LocalServer::~LocalServer() = default;

std::string LocalServer::Url() const { return fmt::format("http://{}:{}", LoopbackListener::ADDRESS, port); }

// Waits for requests being answered; router and store live on for the next `Start`.
void LocalServer::Stop() { listener.reset(); }

void LocalServer::Start() {
    if (listener) return;
    listener = std::make_unique<LoopbackListener>(
        port, [this](ServerRequest request) { return gateway(*this, std::move(request)); });
    // When port 0 was asked for, this keeps the one that was found.
    port = listener->Port();
}

ServerReply LocalServer::Answer(ServerRequest request) { return router->Answer(std::move(request)); }
