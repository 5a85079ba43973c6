#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "headband/bluetooth_le.h"
#include "tests/driver/driver.h"
#include "tests/players/built_games.h"
#include "tests/players/player.h"
#include "tests/support/signed_in.h"
#include "tests/support/temporary_data_folder.h"

namespace {

/// A guest some seconds into level 10.
struct AtPlay {
    explicit AtPlay(const BuiltGame& game) {
        // The bridge is meant to live as long as the process, and still holds the plug-in of the app before this one.
        BluetoothLE::blePlugin = nullptr;
        BluetoothLE::btSetting = false;
        BluetoothLE::btStatus.clear();
        BluetoothLE::currentDevice.clear();
        SignInAsGuest(driver);
        driver.Wait(1);
        game.Open(driver, 10);
        Player::PlayLevel(driver, 1, 10);
    }

    TemporaryDataFolder data;
    Driver driver;
};

/// Goal: under 2 ms without drawing.
void GameFrame(benchmark::State& state, const BuiltGame& game) {
    const AtPlay play(game);
    for (auto _ : state) Frame::Run();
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
        add("GameLoad/", GameLoad, 20);
    }
    return true;
}();

}  // namespace
