#pragma once

#include <functional>
#include <optional>

#include "standins/server/local_server.h"
#include "tests/records/devices/owner.h"
#include "tests/support/shared_memory.h"
#include "tests/support/temporary_data_folder.h"

/// One user's two devices, far east and far west of UTC, and the server that they share. Each use of a device is a
/// process of its own, which holds the server too and is killed at its end.
class Household {
public:
    enum Device { Phone, Tablet };

    Household();

    /// Starts the app on that device and hands it to its owner.
    void Use(Device device, const std::function<void(Owner&)>& use,
             const LocalServer::Gateway& network = &LocalServer::Answer);
    static void LetHoursPass(int hours);
    /// Has both devices synchronise undisturbed. Fails unless both and the server then hold every play once.
    void ExpectEveryPlayEverywhere();
    size_t PlayCount() const { return diary->Plays().size(); }

    // For the use that is under way

    LocalServer& Server() { return *server; }
    /// The server ends, and starts again from its files.
    void RestartServer();

    Driver driver;

private:
    TemporaryDataFolder folders;
    SharedMemory<Diary> diary;
    LocalServer::Gateway gateway;
    std::optional<LocalServer> server;
};
