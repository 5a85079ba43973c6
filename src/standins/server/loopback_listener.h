#pragma once

#include <functional>
#include <memory>
#include <thread>

#include "standins/server/server_reply.h"
#include "standins/server/server_request.h"

namespace httplib {
class Server;
}

/// Speaks HTTP on the loopback address, on threads of its own, for as long as it exists.
class LoopbackListener {
public:
    using Handler = std::function<ServerReply(ServerRequest)>;
    static constexpr const char* ADDRESS = "127.0.0.1";
    static constexpr int ANY_PORT = 0;

    /// Throws when the port is taken.
    LoopbackListener(int wantedPort, Handler handler);
    /// Waits for the requests that are being answered.
    ~LoopbackListener();

    int Port() const { return port; }

private:
    std::unique_ptr<httplib::Server> server;
    int port;
    std::thread thread;
};
