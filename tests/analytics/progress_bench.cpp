/*
 * Measures how long the progress views take to answer a tap when the database holds 10,000 plays.
 * Signing in, storing the plays and walking to the view happen before the timed loop, which holds
 * just the click and two frames.
 */
#include <benchmark/benchmark.h>

#include "engine/controls/button.h"
#include "records/database_thread.h"
#include "tests/driver/driver.h"
#include "tests/records/finished_level.h"
#include "tests/support/temporary_data_folder.h"

namespace {

constexpr int PLAYS = 10'000;

/// A tap and the two frames after it, in which the plays are read and laid out, for a user with a busy year.
void ProgressWithAYearOfPlays(benchmark::State& state, const char* way, const char* button) {
    // Declared before the driver, so the folder is removed only after the driver is gone.
    TemporaryDataFolder data;
    Driver driver;
    driver.Play("date 2020-12-27 12:00 \n guest \n wait 4");
    DatabaseThread::Store("The year's plays", [] {
        for (int i = 0; i < PLAYS; ++i) StoreFinishedLevel(i);
    });
    driver.Play(std::string("wait 5 \n tap TabProgress \n wait 1 \n") + way);
    const auto control = driver.Shown(button)->Get<Button>();
    for (auto _ : state) {
        control->Click();
        driver.RunFrames(2);
    }
}

// With a fixed count the library does not call the function again and again to find one, which
// would repeat the costly preparation.
void FewRounds(benchmark::internal::Benchmark* benchmark) { benchmark->Iterations(30)->Unit(benchmark::kMillisecond); }

BENCHMARK_CAPTURE(ProgressWithAYearOfPlays, Overview, "", "TabProgress")->Apply(FewRounds);
BENCHMARK_CAPTURE(ProgressWithAYearOfPlays, Days, "tap GaugeMemory", "SkillMemory")->Apply(FewRounds);
BENCHMARK_CAPTURE(ProgressWithAYearOfPlays, Weeks, "tap GaugeMemory", "WeeklyButton")->Apply(FewRounds);
BENCHMARK_CAPTURE(ProgressWithAYearOfPlays, Months, "tap GaugeMemory", "MonthlyButton")->Apply(FewRounds);

}  // namespace
