#pragma once

#include <functional>
#include <memory>
#include <string>

#include "standins/server/server_options.h"
#include "standins/server/server_reply.h"
#include "standins/server/server_request.h"

class LoopbackListener;
class ServerRouter;

/// The server that the app brings along, so that it runs with nothing set up. It is reached over HTTP like any other.
class LocalServer {
public:
    /// Stands between the network and `Answer`, on the server's threads.
    using Gateway = std::function<ServerReply(LocalServer&, ServerRequest)>;

    /// Starts listening. Throws when its port is taken.
    explicit LocalServer(ServerOptions options, Gateway through = &LocalServer::Answer);
    ~LocalServer();

    /// The base address. It stays the same through `Stop` and `Start`.
    std::string Url() const;
    void Stop();
    void Start();

    /// Answers a request without the network. Any thread may call it.
    ServerReply Answer(ServerRequest request);

private:
    std::unique_ptr<ServerRouter> router;
    Gateway gateway;
    int port;
    std::unique_ptr<LoopbackListener> listener;
};
