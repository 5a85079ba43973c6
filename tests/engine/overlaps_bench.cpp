/*
 * Measures one overlap step over 500 shapes of size 1 by 1 scattered over a 40 by 20 area. The
 * scene is built once, before the timed loop.
 */
#include <benchmark/benchmark.h>

#include "engine/core/chance.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/overlaps.h"
#include "engine/world/world_view.h"

namespace {

/// Goal: under 0.5 ms.
void FiveHundredShapes(benchmark::State& state) {
    Scenes::Add("shapes", [](Ref<Object> scene) {
        auto world = AddWorldView(scene, "View", 50)->world;
        for (int i = 0; i < 500; ++i) {
            const Vec2 place{Chance::Between(0.0f, 40.0f), Chance::Between(0.0f, 20.0f)};
            world->AddChild("Thing", {.at = place, .size = {1, 1}})->Add<OverlapShape>();
        }
    });
    Scenes::Load("shapes");
    Frame::ChangeScene();
    for (auto _ : state) {
        // Shifts each shape a little so that every step meets changed places. This moving is part
        // of the measured time.
        for (const auto& thing : Scenes::Find("World")->Children()) thing->at.x += Chance::Between(-0.1f, 0.1f);
        Overlaps::Step();
    }
    Frame::Quit();
}
BENCHMARK(FiveHundredShapes)->Iterations(300)->Unit(benchmark::kMillisecond);

}  // namespace
