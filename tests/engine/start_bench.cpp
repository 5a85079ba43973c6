/*
 * Measures the time from launching a separate program until it prints a number, and reports that
 * number, read as kilobytes, as its peak memory.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdio>
#include <filesystem>

namespace {

/// Goals: under 0.5 s and under 120 MB. It needs a display: `xvfb-run build/bench`.
void StartToTheFirstPicture(benchmark::State& state) {
    using Watch = std::chrono::steady_clock;
    // The program is expected in the same folder as the benchmark itself.
    const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("first_picture");
    setenv("PROGRAM", program.c_str(), true);
    for (auto _ : state) {
        const Watch::time_point start = Watch::now();
        FILE* output = popen("exec \"$PROGRAM\"", "r");
        double kilobytes = 0;
        const bool shown = output && std::fscanf(output, "%lf", &kilobytes) == 1;
        // The time is taken before pclose, which waits for the program to exit, so its shutdown
        // does not count.
        state.SetIterationTime(std::chrono::duration<double>(Watch::now() - start).count());
        if (output) pclose(output);
        if (!shown) return state.SkipWithError("the app showed no picture");
        state.counters["peak_MB"] = kilobytes / 1024;
    }
}
BENCHMARK(StartToTheFirstPicture)->UseManualTime()->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
