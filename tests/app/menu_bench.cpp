/*
 * Times the main scene from the call that loads it to its first picture, for a signed-in guest.
 */
#include <benchmark/benchmark.h>

#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/render/screenshot.h"
#include "tests/support/bench_app.h"
#include "tests/support/signed_in.h"

namespace {

/// Up to its first picture. Goal: under 150 ms.
void MenuLoad(benchmark::State& state) {
    BenchApp app;
    SignInAsGuest(app.driver);
    // One picture before the timed loop keeps first-time drawing work out.
    Screenshot::Take();
    for (auto _ : state) {
        Scenes::Load("main");
        Frame::ChangeScene();
        Frame::Run();
        Screenshot::Take();
    }
}
BENCHMARK(MenuLoad)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
