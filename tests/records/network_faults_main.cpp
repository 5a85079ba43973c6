// Has a user play and follow a programme on two devices while requests fail, the server goes away and the app is killed
// at random, and checks that no play is lost or doubled, no programme set back, doubled or come back, and no screen
// stays blocked. The seed chooses the faults; the threads' timing can still make two runs differ.
//
//     network_faults [COUNT [SEED]]

#include <fmt/core.h>

#include <numeric>

#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/text/date_time.h"
#include "engine/text/numbers.h"
#include "tests/records/devices/unreliable_network.h"

namespace {

constexpr int FAULTS_PER_USER = 150;
constexpr int MOST_DEEDS_PER_USE = 8;
/// Real seconds after which a silent server no longer holds app time back.
constexpr float LONGEST_REQUEST = 0.1f;

using Tally = UnreliableNetwork::Tally;

int Sum(const Tally& tally) { return std::accumulate(tally.begin(), tally.end(), 0); }

void DoSomething(Owner& owner, bool endsProgrammes, std::mt19937& random) {
    if (random() % 8 == 0) return owner.TryToLogOut();
    if (endsProgrammes && random() % 6 == 0) return owner.CancelRun();
    if (random() % 2 == 0) return owner.Train(endsProgrammes);
    owner.PlayLevel(static_cast<int>(random() % 5));
    owner.Linger(static_cast<int>(random() % 120));
}

void UseADevice(Household& household, bool endsProgrammes, Tally& tally, std::mt19937& random) {
    UnreliableNetwork network(household, tally, random());
    const auto device = static_cast<Household::Device>(random() % 2);
    std::mt19937 whims(random());
    auto use = [&](Owner& owner) {
        household.driver.longestRequest = LONGEST_REQUEST;
        owner.meanwhile = [&] { network.Step(); };
        if (whims() % 3 == 0) {
            owner.ReachMenu();
            network.LoseTheServer();
            // Nobody can log in again there.
            owner.meanwhile = [] {
                if (Scenes::CurrentName() == "login") throw Owner::Leaves();
            };
        }
        for (unsigned deeds = 1 + whims() % MOST_DEEDS_PER_USE; deeds > 0; --deeds)
            DoSomething(owner, endsProgrammes, whims);
    };
    household.Use(device, use, std::bind_front(&UnreliableNetwork::Carry, &network));
    // Now and then for longer than the synchronisation sends old plays by itself.
    Household::LetHoursPass(random() % 12 == 0 ? 33 * 24 : static_cast<int>(random() % 30));
}

struct Deeds {
    size_t plays = 0;
    size_t runs = 0;
};

Deeds RunFaults(int count, Tally& tally, std::mt19937& random) {
    Deeds done;
    while (Sum(tally) < count) {
        Household household;
        // Where none is ever ended, the furthest run must be left.
        const bool endsProgrammes = random() % 2 == 0;
        const int goal = std::min(count, Sum(tally) + FAULTS_PER_USER);
        // The devices only compare the plays of the last year.
        const DateTime end = DateTime::UtcNow().AddDays(300);
        while (Sum(tally) < goal && DateTime::UtcNow() < end) UseADevice(household, endsProgrammes, tally, random);
        household.ExpectEveryPlayEverywhere();
        done.plays += household.PlayCount();
        done.runs += household.RunCount();
    }
    return done;
}

}  // namespace

int main(int argc, char** argv) {
    const int count = argc > 1 ? Numbers::ParseInt(argv[1]).value_or(0) : 1000;
    const std::optional<int> seed = argc > 2 ? Numbers::ParseInt(argv[2]) : 1;
    if (argc > 3 || count <= 0 || !seed) {
        fmt::print(stderr, "Usage: network_faults [COUNT [SEED]]\n");
        return 2;
    }
    Log::PrintFrom(Log::Level::Error);
    const SharedMemory<Tally> tally;
    std::mt19937 random(*seed);
    try {
        const Deeds done = RunFaults(count, *tally, random);
        fmt::print("{} plays and {} runs of a programme came through {} faults:\n", done.plays, done.runs, Sum(*tally));
        for (size_t i = 0; i < tally->size(); ++i)
            fmt::print("{:6} {}\n", (*tally)[i].load(), UnreliableNetwork::NAMES[i]);
        return done.plays > 0 ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const std::exception& error) {
        fmt::print(stderr, "network_faults: after {} faults of seed {}: {}\n", Sum(*tally), *seed, error.what());
        return EXIT_FAILURE;
    }
}
