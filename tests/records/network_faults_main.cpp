// Has a user play on two devices while requests fail, the server goes away and the app is killed at random, and checks
// that no play is lost or doubled and no screen stays blocked. The seed chooses the faults; the threads' timing can
// still make two runs differ.
//
//     network_faults [COUNT [SEED]]

#include <fmt/core.h>

#include <numeric>

#include "engine/core/log.h"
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

void DoSomething(Owner& owner, std::mt19937& random) {
    if (random() % 8 == 0) return owner.TryToLogOut();
    owner.PlayLevel(static_cast<int>(random() % 5));
    owner.Linger(static_cast<int>(random() % 120));
}

void UseADevice(Household& household, Tally& tally, std::mt19937& random) {
    UnreliableNetwork network(household, tally, random());
    const auto device = static_cast<Household::Device>(random() % 2);
    std::mt19937 whims(random());
    auto use = [&](Owner& owner) {
        household.driver.longestRequest = LONGEST_REQUEST;
        owner.meanwhile = [&] { network.Step(); };
        for (unsigned deeds = 1 + whims() % MOST_DEEDS_PER_USE; deeds > 0; --deeds) DoSomething(owner, whims);
    };
    household.Use(device, use, std::bind_front(&UnreliableNetwork::Carry, &network));
    // Now and then for longer than the synchronisation sends old plays by itself.
    Household::LetHoursPass(random() % 12 == 0 ? 33 * 24 : static_cast<int>(random() % 30));
}

size_t RunFaults(int count, Tally& tally, std::mt19937& random) {
    size_t plays = 0;
    while (Sum(tally) < count) {
        Household household;
        const int goal = std::min(count, Sum(tally) + FAULTS_PER_USER);
        // The devices only compare the plays of the last year.
        const DateTime end = DateTime::UtcNow().AddDays(300);
        while (Sum(tally) < goal && DateTime::UtcNow() < end) UseADevice(household, tally, random);
        household.ExpectEveryPlayEverywhere();
        plays += household.PlayCount();
    }
    return plays;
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
        const size_t plays = RunFaults(count, *tally, random);
        fmt::print("{} plays came through {} faults:\n", plays, Sum(*tally));
        for (size_t i = 0; i < tally->size(); ++i)
            fmt::print("{:6} {}\n", (*tally)[i].load(), UnreliableNetwork::NAMES[i]);
        return plays > 0 ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const std::exception& error) {
        fmt::print(stderr, "network_faults: after {} faults of seed {}: {}\n", Sum(*tally), *seed, error.what());
        return EXIT_FAILURE;
    }
}
