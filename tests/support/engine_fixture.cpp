/*
 * Gives each test a seeded random source, normal time scale and a fresh empty scene, then compares
 * the number of faults at the end with what the test expected.
 */
#include "tests/support/engine_fixture.h"

#include "engine/core/chance.h"
#include "engine/core/faults.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"

EngineFixture::EngineFixture() : faultsBefore(Faults::Count()) {
    Chance::Seed(1);
    Clock::SetTimeScale(1);
    Scenes::Add("empty", [](Ref<Object>) {});
    Scenes::Load("empty");
    Frame::ChangeScene();
    scene = Scenes::Current();
}

EngineFixture::~EngineFixture() {
    // Quitting comes first, so that faults raised while shutting down are counted too.
    Frame::Quit();
    EXPECT_EQ(Faults::Count() - faultsBefore, expectedFaults) << "faults; the log names them";
}

void EngineFixture::RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame) Frame::Run();
}

void EngineFixture::RunSeconds(float seconds) { RunFrames(RoundToEven(seconds * Clock::FRAMES_PER_SECOND)); }
