/*
 * Changes the window's width right after each scene is loaded and lets the app run on for a second
 * to show that it survives.
 */
#include "engine/core/scenes.h"
#include "tests/driver/driver_fixture.h"

namespace {

using InterruptionsTest = DriverFixture;

TEST_F(InterruptionsTest, TheWindowCanChangeBeforeAScenesFirstFrame) {
    Play("until shown GuestButton \n tap GuestButton \n until scene main");
    int width = 1600;
    for (const char* scene : {"tilvane", "main", "login"}) {
        Scenes::Load(scene);
        RunFrames();
        ExpectScene(scene);
        SetSize(width += 100, 1080);
        Wait(1);
    }
}

}  // namespace
