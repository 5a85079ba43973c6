#include "standins/server/loopback_listener.h"

#include <httplib.h>

#include <stdexcept>

#include "engine/text/strings.h"

namespace {

constexpr size_t THREADS = 8;
/// Room for the recording of a long session.
constexpr size_t LARGEST_BODY = 256 << 20;

ServerRequest Received(const httplib::Request& from) {
    ServerRequest request{.method = from.method, .path = from.path, .target = from.target, .body = from.body};
    request.port = from.remote_port;
    request.fields.insert(from.params.begin(), from.params.end());
    for (const auto& [name, value] : from.headers) request.headers[Strings::Lower(name)] = value;
    return request;
}

void Send(const ServerReply& reply, httplib::Response& to) {
    to.status = reply.status;
    if (!reply.cutOff) {
        to.set_content(reply.body, reply.contentType);
        return;
    }
    to.set_content_provider(reply.body.size() + 1, reply.contentType,
                            [body = reply.body](size_t, size_t, httplib::DataSink& sink) {
                                sink.write(body.data(), body.size() / 2);
                                return false;
                            });
}

/// Browsers name the page that sends a request; the app names none. Only its own requests are answered.
httplib::Server::HandlerResponse RefuseWebPages(const httplib::Request& request, httplib::Response& response) {
    if (!request.has_header("Origin")) return httplib::Server::HandlerResponse::Unhandled;
    response.status = 403;
    return httplib::Server::HandlerResponse::Handled;
}

/// The library's own options would let another program listen on the same port.
void ReuseAddressOnly(socket_t socket) {
    int on = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
}

int Bind(httplib::Server& server, int port) {
    if (port == LoopbackListener::ANY_PORT) return server.bind_to_any_port(LoopbackListener::ADDRESS);
    return server.bind_to_port(LoopbackListener::ADDRESS, port) ? port : -1;
}

}  // namespace

LoopbackListener::LoopbackListener(int wantedPort, Handler handler) : server(std::make_unique<httplib::Server>()) {
    auto answer = [handle = std::move(handler)](const httplib::Request& request, httplib::Response& response) {
        Send(handle(Received(request)), response);
    };
    server->Get(".*", answer).Post(".*", answer).Delete(".*", answer);
    server->set_pre_routing_handler(RefuseWebPages);
    server->new_task_queue = [] { return new httplib::ThreadPool(THREADS); };
    server->set_socket_options(ReuseAddressOnly).set_tcp_nodelay(true).set_payload_max_length(LARGEST_BODY);
    // An idle connection would keep a thread, and with it the end of the app, waiting.
    server->set_keep_alive_max_count(1);

    port = Bind(*server, wantedPort);
    if (port < 0) throw std::runtime_error("The local server cannot listen on the loopback address");
    thread = std::thread([this] { server->listen_after_bind(); });
    // A stop that comes before this point would be missed.
    while (!server->is_running()) std::this_thread::yield();
}

LoopbackListener::~LoopbackListener() {
    server->stop();
    thread.join();
}
