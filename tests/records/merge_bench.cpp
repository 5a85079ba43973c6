/*
 * Measures how much a synchronisation holds up the app's frames when the server has 11,000 plays
 * and the device 1,000 of them. SharePlays fills both sides; then frames run one by one, and
 * requests and background work are waited for between them, outside the measured time. The longest
 * frame and the most computing in one frame are reported as counters. A frame over the limit only
 * changes the label, while a wrong number of plays is an error.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

#include "engine/core/frame.h"
#include "engine/core/worker.h"
#include "engine/net/requests.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "server/profile.h"
#include "tests/driver/driver.h"
#include "tests/records/finished_level.h"
#include "tests/records/server_plays.h"
#include "tests/support/signed_in.h"
#include "tests/support/temporary_data_folder.h"

namespace {

using Milliseconds = std::chrono::duration<double, std::milli>;

constexpr int ON_BOTH = 1'000;
constexpr int ON_SERVER = 11'000;
constexpr Milliseconds LONGEST_FRAME{20};

/// How long this thread has computed. Unlike the wall clock, it does not grow with the load of the machine.
Milliseconds WorkDone() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

void SharePlays(ScriptedServer& server) {
    std::vector<Gamescore> own;
    for (int i = 0; i < ON_SERVER; ++i) {
        // The plays end 45 minutes apart, so the last lies 495,000 minutes or almost 344 days
        // back.
        Gamescore play =
            PlayEndingAt(DateTime::UtcNow().AddMinutes(-45 * (i + 1)), i % GameCount() + 1, i / GameCount() % 10 + 1);
        PostPlay(server, Profile::instance->d_token->m_Data, play);
        play.uploadStatus = 1;
        // 11,000 / 1,000 = 11, so plays 0, 11, 22 and so on up to 10,989 are on the device too:
        // 1,000, spread over the whole time.
        if (i % (ON_SERVER / ON_BOTH) == 0) own.push_back(play);
    }
    DatabaseThread::_connection.InsertAll(own);
}

/// A whole synchronisation in the main menu, undrawn. The time is that of the frames, without the waits for the server.
void MergeAYearOfPlays(benchmark::State& state) {
    const TemporaryDataFolder data;
    ScriptedServer server;
    Driver driver;
    driver.Options().serverUrl = server.Url();
    SignInAsGuest(driver);
    driver.Wait(3);
    SharePlays(server);

    const Ref<DatabaseHandler> records = DatabaseHandler::instance;
    Milliseconds longest{0};
    Milliseconds mostWork{0};
    int frames = 0;
    for (auto _ : state) {
        Milliseconds all{0};
        records->StartRoutine(records->CheckSynchroize());
        // The packing follows two seconds after the end.
        for (int framesAfter = 0; framesAfter < 70; framesAfter += DatabaseHandler::b_update) {
            const auto start = std::chrono::steady_clock::now();
            const Milliseconds workBefore = WorkDone();
            Frame::Run();
            // Taken beside the wall time: a long frame with little work points to a busy machine
            // and not to the merge.
            mostWork = std::max(mostWork, WorkDone() - workBefore);
            const Milliseconds taken = std::chrono::steady_clock::now() - start;
            all += taken;
            longest = std::max(longest, taken);
            frames += !DatabaseHandler::b_update;
            Requests::WaitForAll(10);
            Worker::WaitForAll();
        }
        // The sum is in milliseconds, but the library expects seconds.
        state.SetIterationTime(all.count() / 1000);
    }
    state.counters["frames"] = frames;
    state.counters["longest_frame_ms"] = longest.count();
    state.counters["most_work_ms"] = mostWork.count();
    state.SetLabel(longest > LONGEST_FRAME ? "MISSED: a frame took over 20 ms" : "no frame over 20 ms");
    if (records->returnNumberOfGamesPlayed() != ON_SERVER) state.SkipWithError("Plays are missing or doubled");
}
// Just one iteration, because a second would find the plays already merged.
BENCHMARK(MergeAYearOfPlays)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
