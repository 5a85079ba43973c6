#include <benchmark/benchmark.h>

#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/gamestats_class.h"
#include "tests/records/finished_level.h"
#include "tests/support/temporary_data_folder.h"

namespace {

constexpr int LEVELS = 10'000;

/// An open database with a year of plays in it.
class Records : public benchmark::Fixture {
public:
    void SetUp(benchmark::State&) override {
        data.emplace();
        handler = Scenes::Kept()->AddChild("Records")->Add<DatabaseHandler>();
        handler->Open("a@b.c");
        DatabaseThread::Store("The year's plays", [] {
            for (int i = 0; i < LEVELS; ++i) StoreFinishedLevel(i);
        });
        handler->StopAllProcess();
    }

    void TearDown(benchmark::State&) override {
        handler->object->Destroy();
        Frame::Run();
        data.reset();
    }

protected:
    std::optional<TemporaryDataFolder> data;
    Ref<DatabaseHandler> handler;
};

BENCHMARK_DEFINE_F(Records, StoreALevel)(benchmark::State& state) {
    int number = LEVELS;
    for (auto _ : state) StoreFinishedLevel(number++);
}

BENCHMARK_DEFINE_F(Records, OpenFromTheArchive)(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        handler->Close();
        state.ResumeTiming();
        handler->Open("a@b.c");
    }
}

BENCHMARK_DEFINE_F(Records, PackAtPause)(benchmark::State& state) {
    for (auto _ : state) {
        Frame::SetPaused(true);
        state.PauseTiming();
        Frame::SetPaused(false);
        state.ResumeTiming();
    }
}

BENCHMARK_DEFINE_F(Records, BeginAPackingInTheBackground)(benchmark::State& state) {
    for (auto _ : state) {
        DatabaseThread::instance->b_compress = true;
        DatabaseThread::instance->Poll();
        state.PauseTiming();
        Worker::WaitForAll();
        state.ResumeTiming();
    }
}

BENCHMARK_DEFINE_F(Records, MenuProgressOfAllGames)(benchmark::State& state) {
    for (auto _ : state) {
        for (int game = 1; game <= GameCount(); ++game) handler->QueryGameStat(game);
        handler->returnNumberOfGamesPlayed();
        handler->returnNotUploadedNumber();
    }
}

BENCHMARK_DEFINE_F(Records, ChartOfTheLastFivePlays)(benchmark::State& state) {
    for (auto _ : state) {
        const int count = handler->QueryGameDataCommand(1, 1)->lastindex;
        handler->QueryGameScoreCommand(1, 1, count - 5, count - 1);
    }
}

BENCHMARK_DEFINE_F(Records, ChartOfOneGamesMonth)(benchmark::State& state) {
    for (auto _ : state) handler->QueryCommandAllLevels(1, DateTime(2020, 11, 1), DateTime(2020, 11, 30));
}

BENCHMARK_DEFINE_F(Records, ChartOfAllGamesMonth)(benchmark::State& state) {
    for (auto _ : state) handler->QueryCommandRange(1, 30, 11, 11, 2020, 2020);
}

// Each run fills a database first, so the number of rounds is fixed.
void Rounds(benchmark::internal::Benchmark* benchmark) {
    benchmark->Iterations(30)->UseRealTime()->Unit(benchmark::kMillisecond);
}

BENCHMARK_REGISTER_F(Records, StoreALevel)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, OpenFromTheArchive)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, PackAtPause)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, BeginAPackingInTheBackground)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, MenuProgressOfAllGames)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, ChartOfTheLastFivePlays)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, ChartOfOneGamesMonth)->Apply(Rounds);
BENCHMARK_REGISTER_F(Records, ChartOfAllGamesMonth)->Apply(Rounds);

}  // namespace
