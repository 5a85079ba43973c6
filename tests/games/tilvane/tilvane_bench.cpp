#include <benchmark/benchmark.h>

#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/progress/main_game.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"
#include "tests/support/signed_in.h"
#include "tests/support/temporary_data_folder.h"

namespace {

/// A guest at the start of level 10.
class TilvaneBench : public benchmark::Fixture {
public:
    void SetUp(benchmark::State&) override {
        data.emplace();
        driver.emplace();
        SignInAsGuest(*driver);
        driver->Wait(1);
        MainGame::instance->StatsOf(1).level = 10;
        driver->OpenScene("tilvane");
        Player::BeginPlay(*driver);
    }

    void TearDown(benchmark::State&) override {
        driver.reset();
        data.reset();
    }

private:
    std::optional<TemporaryDataFolder> data;
    std::optional<Driver> driver;
};

/// The symbols are fading and the HUD is counting. Goal: under 2 ms without drawing.
BENCHMARK_DEFINE_F(TilvaneBench, Frame)(benchmark::State& state) {
    Ref<Game_Tilvane> game = Scenes::Find<Game_Tilvane>();
    float score = 0;
    for (auto _ : state) {
        game->topUI->UpdateScore(score += 100);
        Frame::Run();
    }
    if (!game->SymbolsAreShowing()) state.SkipWithError("the fade ended before the measurement");
}

/// Up to the end of its first frame. Goal: under 150 ms.
BENCHMARK_DEFINE_F(TilvaneBench, LoadTheScene)(benchmark::State& state) {
    for (auto _ : state) {
        Scenes::Load("tilvane");
        Frame::ChangeScene();
        Frame::Run();
    }
}

BENCHMARK_REGISTER_F(TilvaneBench, Frame)->Iterations(300)->Unit(benchmark::kMillisecond);
BENCHMARK_REGISTER_F(TilvaneBench, LoadTheScene)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
