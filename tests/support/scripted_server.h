#pragma once

#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "standins/server/local_server.h"
#include "tests/driver/post_counter.h"

/// How a scripted server mistreats a request. What is left out stays as the local server has it.
struct ServerFault {
    /// With either of these two the request does not reach its route. They default to 200 and no text.
    std::optional<int> status;
    std::optional<std::string> body;
    std::string contentType = "application/json";
    /// The route does its work, but the connection breaks in the middle of the reply.
    bool cutOff = false;
    /// The request waits for `Release`.
    bool held = false;
    /// After so many requests the fault is over.
    std::optional<int> times;
};

/// The local server with faults on order and a record of what it was asked.
///
///     server.Script("/api/common/gameState", {.status = 504, .times = 2});
///     ...
///     EXPECT_EQ(server.Count("/api/common/gameState"), 3);
class ScriptedServer {
public:
    /// By default in the app's data folder, with cheap password hashes and without forgiving repeats.
    explicit ScriptedServer(ServerOptions options = QuickOptions());
    ~ScriptedServer();
    static ServerOptions QuickOptions();

    std::string Url() const { return server.Url(); }

    /// `path` also stands for all paths below it, and "" for all. The longest that fits a request holds.
    void Script(const std::string& path, ServerFault fault);
    /// Ends all faults and lets the held requests go on.
    void Mend();
    /// Lets the requests that are held now go on, and waits until the server has handled them, whether or not anybody
    /// still waits for the replies.
    void Release();
    /// Whether the request from that port of the client is held now.
    bool Holds(int port) const;

    /// Closes the port. Held requests break off unhandled.
    void GoAway();
    /// Opens the same port again.
    void ComeBack();

    /// The requests to `path` or below it, oldest first, whatever became of them.
    std::vector<ServerRequest> Received(const std::string& path = "") const;
    int Count(const std::string& path = "") const { return static_cast<int>(Received(path).size()); }
    void ForgetReceived();
    /// How often the server has accepted the play of that completion time, forgotten requests included.
    int PostsOf(const std::string& completed) const { return postCounter.Posts()[completed]; }

    /// Asks the server directly: no network, no fault, no record.
    ServerReply Answer(ServerRequest request) { return server.Answer(std::move(request)); }

private:
    ServerReply Intercept(LocalServer& local, const ServerRequest& request);
    ServerReply Handle(LocalServer& local, const ServerRequest& request);
    ServerFault TakeFault(const std::string& path);

    mutable std::mutex mutex;
    std::condition_variable changed;
    std::map<std::string, ServerFault> faults;
    std::vector<ServerRequest> received;
    std::set<int> heldPorts;
    std::set<int> releasedPorts;
    bool away = false;
    PostCounter postCounter;
    LocalServer server;
};
