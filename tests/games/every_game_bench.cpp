#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/render/screenshot.h"
#include "tests/players/built_games.h"
#include "tests/players/player.h"
#include "tests/support/bench_app.h"
#include "tests/support/resident_memory.h"
#include "tests/support/signed_in.h"

namespace {

/// A guest some seconds into level 10.
struct AtPlay : BenchApp {
    explicit AtPlay(const BuiltGame& game) {
        SignInAsGuest(driver);
        driver.Wait(1);
        game.Open(driver, 10);
        Player::PlayLevel(driver, 1, 10);
    }
};

/// Goal: under 2 ms without drawing.
void GameFrame(benchmark::State& state, const BuiltGame& game) {
    const AtPlay play(game);
    for (auto _ : state) Frame::Run();
}

/// With drawing at 1920 by 1080, and the reading back that a window is spared. Goals: under 33 ms, and under 220 MB if
/// it is run alone.
void GamePicture(benchmark::State& state, const BuiltGame& game) {
    const AtPlay play(game);
    Screenshot::Take();
    for (auto _ : state) {
        Frame::Run();
        Screenshot::Take();
    }
    state.counters["MB"] = ResidentMegabytes();
}

/// Up to the end of its first frame. Goal: under 150 ms.
void GameLoad(benchmark::State& state, const BuiltGame& game) {
    const AtPlay play(game);
    for (auto _ : state) {
        Scenes::Load(game.scene);
        Frame::ChangeScene();
        Frame::Run();
    }
}

const bool GAMES_ARE_REGISTERED = [] {
    for (const BuiltGame& game : BuiltGame::All()) {
        const auto add = [&](const std::string& name, auto measure, int iterations) {
            benchmark::RegisterBenchmark((name + game.scene).c_str(), measure, game)
                ->Iterations(iterations)
                ->Unit(benchmark::kMillisecond);
        };
        add("GameFrame/", GameFrame, 150);
        add("GamePicture/", GamePicture, 30);
        add("GameLoad/", GameLoad, 20);
    }
    return true;
}();

}  // namespace
