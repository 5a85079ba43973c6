/*
 * Wraps a local server so that tests can script faults, hold requests and look up what arrived.
 * Each request passes through Intercept and Handle, which record it, pick its fault, perhaps wait,
 * and then answer from the fault or pass it on. One mutex guards the shared state, and `changed`
 * wakes both the held requests and those waiting for them to finish.
 */
#include "tests/support/scripted_server.h"

#include <algorithm>

namespace {

// The added slashes keep "/registrations" from counting as below "/registration", while an empty
// top fits every path that starts with a slash.
bool IsAtOrBelow(const std::string& path, const std::string& top) { return (path + "/").starts_with(top + "/"); }

}  // namespace

ScriptedServer::ScriptedServer(ServerOptions options)
    : server(std::move(options), std::bind_front(&ScriptedServer::Intercept, this)) {}

ScriptedServer::~ScriptedServer() { GoAway(); }

ServerOptions ScriptedServer::QuickOptions() {
    ServerOptions options = ServerOptions::FromSettings();
    options.passwordCost = PasswordCost::Cheap;
    options.forgivesRepeats = false;
    return options;
}

void ScriptedServer::Script(const std::string& path, ServerFault fault) {
    std::scoped_lock lock(mutex);
    faults[path] = std::move(fault);
}

void ScriptedServer::Mend() {
    {
        // The lock ends with this block, because Release takes the same mutex.
        std::scoped_lock lock(mutex);
        faults.clear();
    }
    Release();
}

void ScriptedServer::Release() {
    std::unique_lock lock(mutex);
    releasedPorts.merge(heldPorts);
    changed.notify_all();
    // Waits until Intercept has struck off each released port, so no held request is still in
    // Handle on return.
    changed.wait(lock, [&] { return releasedPorts.empty(); });
}

bool ScriptedServer::Holds(int port) const {
    std::scoped_lock lock(mutex);
    return heldPorts.contains(port);
}

void ScriptedServer::GoAway() {
    {
        std::scoped_lock lock(mutex);
        // This is set before the release, so that the freed requests are cut off rather than
        // answered.
        away = true;
    }
    Release();
    server.Stop();
}

void ScriptedServer::ComeBack() {
    std::scoped_lock lock(mutex);
    away = false;
    server.Start();
}

std::vector<ServerRequest> ScriptedServer::Received(const std::string& path) const {
    std::scoped_lock lock(mutex);
    std::vector<ServerRequest> found;
    std::ranges::copy_if(received, std::back_inserter(found),
                         [&](const ServerRequest& request) { return IsAtOrBelow(request.path, path); });
    return found;
}

void ScriptedServer::ForgetReceived() {
    std::scoped_lock lock(mutex);
    received.clear();
}

ServerReply ScriptedServer::Intercept(LocalServer& local, const ServerRequest& request) {
    ServerReply reply = Handle(local, request);
    std::scoped_lock lock(mutex);
    releasedPorts.erase(request.port);
    changed.notify_all();
    return reply;
}

ServerReply ScriptedServer::Handle(LocalServer& local, const ServerRequest& request) {
    std::unique_lock lock(mutex);
    received.push_back(request);
    const ServerFault fault = TakeFault(request.path);
    // While the server is away nothing new is held, since the release has already happened and
    // nobody would free it.
    if (fault.held && !away) heldPorts.insert(request.port);
    changed.wait(lock, [&] { return !heldPorts.contains(request.port); });
    if (away) return {.cutOff = true};
    // Other requests can be handled while the real server works on this one.
    lock.unlock();

    // A fault with neither status nor body still passes the request on. With cutOff alone the
    // server does its work and just the answer is lost.
    ServerReply reply = fault.status || fault.body
                            ? ServerReply{fault.status.value_or(200), fault.body.value_or(""), fault.contentType}
                            : postCounter.PassOn(local, request);
    reply.cutOff = fault.cutOff;
    return reply;
}

ServerFault ScriptedServer::TakeFault(const std::string& path) {
    // A path sorts before those below it, so the last that fits is the longest.
    auto entry = std::find_if(faults.rbegin(), faults.rend(), [&](const auto& candidate) {
        // Without a number of times a fault never runs out. One that has reached 0 is passed over,
        // and a shorter path can take its place.
        return IsAtOrBelow(path, candidate.first) && candidate.second.times != 0;
    });
    if (entry == faults.rend()) return {};
    if (entry->second.times) --*entry->second.times;
    return entry->second;
}
