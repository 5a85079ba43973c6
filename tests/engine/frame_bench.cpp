/*
 * Measures what frames, routines and the hiding of panels cost, on panels of cards that resemble a
 * busy screen. The fixture loads a scene with a canvas before a measurement and quits the frame
 * after it, while IdleDrive starts its own scene through a Driver. What stands before the loop
 * over the state is preparation and is not timed.
 */
#include <benchmark/benchmark.h>

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/core/waits.h"
#include "engine/input/input.h"
#include "engine/layout/grid_layout.h"
#include "engine/layout/label_fit.h"
#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

namespace {

class Idler : public Component {
public:
    // A billion seconds are over 31 years, so the routine goes on waiting for as long as the
    // benchmark runs.
    Routine Sleep() { co_await Seconds(1e9f); }
    // The co_return makes this a coroutine. As it awaits nothing, its cost is that of starting and
    // ending.
    Routine DoNothing() { co_return; }
};

/// A panel of cards with ten objects each: three pictures, a label that is measured, and two components that wait.
Ref<Object> AddCards(Ref<Object> parent, int count) {
    auto panel = parent->AddChild("Panel", Filling());
    panel->Add<GridLayout>();
    for (int i = 0; i < count; ++i) {
        // The card itself, three boxes, the caption, two idlers and three markers make ten
        // objects, so 100 cards give 1,000 and 20 give 200.
        auto card = panel->AddChild("Card");
        for (int part = 0; part < 3; ++part) AddBox(card, "Box", Color::White, 8, Filling());
        AddLabel(card, "Caption", std::to_string(i))->object->Add<LabelFit>();
        for (int part = 0; part < 2; ++part) card->AddChild("Idler")->Add<Idler>();
        for (int part = 0; part < 3; ++part) card->AddChild("Marker");
    }
    return panel;
}

class EngineBench : public benchmark::Fixture {
public:
    void SetUp(benchmark::State&) override {
        Scenes::Add("bench", [](Ref<Object> scene) { AddCanvas(scene); });
        Scenes::Load("bench");
        // The scene has to be changed before the canvas is looked up in it.
        Frame::ChangeScene();
        canvas = Scenes::Find("Canvas");
    }
    void TearDown(benchmark::State&) override { Frame::Quit(); }

protected:
    Ref<Object> canvas;
};

/// 1,000 objects, 300 pictures, 200 waiting routines and 100 labels of which ten change, under a resting mouse.
/// Goal: under 1 ms.
BENCHMARK_F(EngineBench, BusyFrame)(benchmark::State& state) {
    auto panel = AddCards(canvas, 100);
    for (const auto& idler : panel->All<Idler>()) idler->StartRoutine(idler->Sleep());
    auto labels = panel->All<Label>();
    Input::FeedMove(Touch::MOUSE, {1, 1});
    int count = 0;
    for (auto _ : state) {
        // The count rises through all iterations, so a label never gets the text that it already
        // has: the first goes from 0 to 1, then to 11.
        for (int i = 0; i < 10; ++i) labels[i]->text = std::to_string(++count);
        Frame::Run();
    }
}

/// Goal: under 200 ns.
BENCHMARK_F(EngineBench, StartAndEndARoutine)(benchmark::State& state) {
    auto idler = canvas->Add<Idler>();
    for (auto _ : state) idler->StartRoutine(idler->DoNothing());
}

BENCHMARK_F(EngineBench, HideAndShowAPanelOf200Objects)(benchmark::State& state) {
    auto panel = AddCards(canvas, 20);
    // Runs one frame beforehand, so that the first one with the new panel is not part of the
    // measurement.
    Frame::Run();
    for (auto _ : state) {
        panel->Hide();
        panel->Show();
    }
}

/// Goal: at least 200 seconds of app time in a real one.
void IdleDrive(benchmark::State& state) {
    TemporaryDataFolder data;
    Driver driver;
    Scenes::Add("idle", [](Ref<Object> scene) { AddCards(AddCanvas(scene), 30); });
    driver.Start("idle");
    for (auto _ : state) driver.Wait(1);
    // As a rate, the number of iterations is divided by the time taken. An iteration waits for one
    // second of app time, so 200 means 200 app seconds in a real one.
    state.counters["app_seconds"] = {static_cast<double>(state.iterations()), benchmark::Counter::kIsRate};
}
// The rate is to be per second on the wall clock, not per second of processor time.
BENCHMARK(IdleDrive)->UseRealTime();

}  // namespace
