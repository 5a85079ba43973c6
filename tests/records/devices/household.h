#pragma once

#include <array>
#include <atomic>
#include <functional>
#include <optional>
#include <set>
#include <string>

#include "standins/server/local_server.h"
#include "tests/driver/post_counter.h"
#include "tests/records/devices/owner.h"
#include "tests/support/shared_memory.h"
#include "tests/support/temporary_data_folder.h"

/// One user's two devices, far east and far west of UTC, and the server that they share. Each use of a device is a
/// process of its own, which holds the server too and is killed at its end.
class Household {
public:
    enum Device { Phone, Tablet };

    Household();

    /// Starts the app on that device and hands it to its owner. Fails when a play is posted again without a mishap.
    void Use(Device device, const std::function<void(Owner&)>& use, const LocalServer::Gateway& network = {});
    static void LetHoursPass(int hours);
    /// Has both devices synchronise undisturbed. Fails unless both and the server then hold every play once, and the
    /// same runs.
    /// Only an event file that the server has turned down may have stayed on its device.
    void ExpectEveryPlayEverywhere();
    size_t PlayCount() const { return diary->Plays().size(); }
    size_t RunCount() const { return runs->Runs().size(); }

    // For the use that is under way

    LocalServer& Server() { return *server; }
    /// Has the server answer the request, and notes what that may do to plays and runs.
    ServerReply PassOn(LocalServer& local, const ServerRequest& request);
    /// The server ends, and starts again from its files.
    void RestartServer();
    /// The request has gone wrong. If it was a play's result or event file, that play may be posted once more.
    void NoteMishap(const ServerRequest& request, const ServerReply& reply);
    /// Something has broken off whatever was being sent, so each play that is not through may be posted once more.
    void NoteInterruption();

    Driver driver;
    PostCounter posts;

private:
    void NoteCreation(const ServerRequest& request, const ServerReply& reply);
    /// The completion times of the plays whose event files are still on a device.
    std::set<std::string> UnfinishedPlays() const;

    TemporaryDataFolder folders;
    SharedMemory<Diary> diary;
    /// The plays of the diary, by position, whose event file has been answered with "not found".
    SharedMemory<std::array<std::atomic<bool>, Diary::MOST_PLAYS>> turnedDown;
    /// A run's creation, by its id on the server.
    struct Creation {
        /// 0 for none.
        std::atomic<int64_t> start;
        std::atomic<int> device;
        /// The device has used the id since, and so knows it.
        std::atomic<bool> isKnown;
    };
    SharedMemory<RunDiary> runs;
    SharedMemory<std::array<Creation, 1000>> creations;
    Device inUse = Phone;
    LocalServer::Gateway gateway;
    std::optional<LocalServer> server;
};
