/*
 * Plays the scenes of the main menu guide one after another and checks the lines, the length and
 * what is left on screen. A table pairs each scene's routine with its text keys and its duration,
 * and the loop starts the routine directly on the guide found in the opened menu.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/storage/preferences.h"
#include "shell/guides/walkthrough/main_menu_guide.h"
#include "shell/localization/localized.h"
#include "tests/shell/menu/menu_fixture.h"

using WalkthroughTest = MenuFixture;

TEST_F(WalkthroughTest, EachSceneSaysItsLinesInItsTimeAndClearsTheStage) {
    struct Scene {
        Routine (MainMenuGuide::*play)();
        std::vector<std::string> lines;
        float seconds;
    };
    const Scene scenes[] = {
        {&MainMenuGuide::MascotFirst, {"Review"}, 3.5f},
        {&MainMenuGuide::Game, {"Game1", "Game2", "Game3"}, 15.5f},
        {&MainMenuGuide::Profile, {"Profile1"}, 3.5f},
        {&MainMenuGuide::Score, {"Score1", "Score2"}, 6.5f},
        {&MainMenuGuide::Settings, {"Settings1"}, 3.5f},
        {&MainMenuGuide::EndTraining, {"Train4", "Train5", "Train6", "Train7"}, 19},
        {&MainMenuGuide::Training, {"Train1", "Train2", "Train3"}, 9.6f},
    };
    OpenMenu();
    EXPECT_TRUE(Preferences::HasKey("0main menu guide") && Preferences::HasKey("6main menu guide"));
    auto guide = Scenes::Find<MainMenuGuide>();
    for (const Scene& scene : scenes) {
        SCOPED_TRACE(scene.lines.front());
        // Taken before the routine starts, so that the measured time includes its first step.
        const float start = Clock::Now();
        ::Run run = guide->StartRoutine((guide.operator->()->*scene.play)());
        for (const std::string& line : scene.lines) {
            // The lines are awaited in order, each for at most 12 seconds; "Game1" is looked up as
            // "Start_Game1".
            UntilText(Localized("Start_" + line), 12);
            EXPECT_TRUE(IsShown("WalkthroughMascot"));
        }
        WaitUntil([&] { return !run.IsRunning(); }, "the scene's end");
        EXPECT_NEAR(Clock::Now() - start, scene.seconds, 0.3f);
        // Leaves the mascot and the blockers time to disappear after the routine has ended.
        Wait(0.7f);
        EXPECT_FALSE(IsShown("WalkthroughMascot") || IsShown("MainBlocker") || IsShown("GamesBlocker"));
        // Training alone leaves the side panel blocked. It is last in the table, so its blocker
        // cannot disturb another scene.
        EXPECT_EQ(IsShown("SidePanelBlocker"), scene.play == &MainMenuGuide::Training);
    }
}
