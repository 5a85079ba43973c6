/*
 * Measures how long one frame takes on the two pages that draw brain waves. Each benchmark lets a
 * driver play its way to the page first, outside the timed loop, and then times single steps of
 * the clock.
 */
#include <benchmark/benchmark.h>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "gameframework/game/game_headband.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

namespace {

// The data folder is the first base, so it is there before the driver starts and outlives it.
class WavesBench : TemporaryDataFolder, public Driver {
public:
    // The bridge would keep the plug-in of an earlier app in this process.
    WavesBench() { BluetoothLE::blePlugin = nullptr; }
    // The status is static and would otherwise make the next benchmark begin with a connected
    // headband.
    ~WavesBench() { BluetoothLE::btStatus = BluetoothLE::NOT_CONNECTED; }
};

// Each is a frame before it is drawn, which is to take less than 2 ms.

void FrameOfTheSignalPage(benchmark::State& state) {
    WavesBench driver;
    driver.Play(
        "guest \n wait 4 \n headband connect \n tap TabProgress \n tap BrainWavesButton \n wait 5 \n tap SignalTab");
    for (auto _ : state) Frame::Run(Clock::STEP);
}

void FrameOfALongZoomedTimeline(benchmark::State& state) {
    WavesBench driver;
    driver.Play("guest \n wait 4 \n headband connect \n scene tilvane \n play 1");
    const auto eeg = EEGHandler::instance;
    eeg->initGraphTracking();
    // Records a play of 15 minutes without drawing it: 900 points on each curve and, with one
    // every six seconds, 150 markers.
    for (int second = 1; second <= 900; ++second) {
        Clock::SetWallTime(Clock::WallTime() + 1000);
        for (bool isAttention : {true, false}) eeg->writeToGraph(isAttention);
        if (second % 6 == 0) GameHeadband::MarkGraph("Event", GameHeadband::RIGHT_MARK);
    }
    eeg->stopGraphTracking();
    driver.Play("tap BrainGraphButton \n wait 0.2 \n tap ZoomButton \n wait 3");
    for (auto _ : state) Frame::Run(Clock::STEP);
}

BENCHMARK(FrameOfTheSignalPage)->Iterations(900)->Unit(benchmark::kMillisecond);
BENCHMARK(FrameOfALongZoomedTimeline)->Iterations(900)->Unit(benchmark::kMillisecond);

}  // namespace
