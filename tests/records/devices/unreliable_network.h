#pragma once

#include <array>
#include <atomic>
#include <condition_variable>
#include <mutex>
#include <random>

#include "tests/records/devices/household.h"

/// Mistreats one use of a device at random: its requests, its server and the app itself.
class UnreliableNetwork {
public:
    enum Fault {
        NoConnection,
        Silence,
        GatewayTimeOut,
        Refused,
        NotFound,
        ServerError,
        CutReply,
        ForeignPage,
        Restart,
        Kill,
        FAULTS
    };
    static constexpr const char* NAMES[FAULTS] = {
        "no connection", "silence", "504", "401", "404", "500", "cut reply", "foreign page", "server restart", "kill"};
    /// How often each has struck. A run of requests with the same fault counts once.
    using Tally = std::array<std::atomic<int>, FAULTS>;

    UnreliableNetwork(Household& victims, Tally& faults, unsigned seed);

    /// The server's gateway, called on its threads.
    ServerReply Carry(LocalServer& server, ServerRequest request);
    /// Between two frames of the app. Throws `Owner::Leaves` when the app is to be killed.
    void Step();
    /// The device is taken where there is no network, until the end of its use.
    void LoseTheServer();

private:
    std::optional<Fault> Draw(const ServerRequest& request);
    void StaySilent();
    bool OneIn(unsigned count) { return random() % count == 0; }
    void NoteStall();
    void Strike(Fault fault);

    Household& household;
    Tally& tally;

    std::mutex mutex;
    std::condition_variable changed;
    std::mt19937 random;
    /// One request in so many is hit.
    unsigned rarity;
    Fault lastFault = ServerError;
    int repeatsLeft = 0;
    /// What `Step` is to do while the request that drew it is under way.
    std::optional<Fault> due;
    int frame = 0;
    /// A server can only stop when it holds no request back.
    bool stopping = false;
    int awayUntil = 0;
    /// Requests have been under way ever since this app time.
    float busySince = 0;
};
