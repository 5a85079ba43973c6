/*
 * Drives the shell from scene to scene by taps, clicks, key presses and waits, and checks which
 * scene is up afterwards. The first two tests start at the splash itself, while the others mostly
 * open a bare scene "test" and put in it just the button or guard that they are about. Preferences
 * and components are set before the step that reads them, so the order of the lines inside a test
 * matters.
 */
#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/storage/preferences.h"
#include "shell/menu/menu_panels.h"
#include "shell/navigation/check_login.h"
#include "shell/navigation/esc_button.h"
#include "shell/navigation/load_level.h"
#include "tests/driver/text_check.h"
#include "tests/shell/shell_fixture.h"
#include "tests/support/event_journal.h"
#include "training/training_tracker.h"

class NavigationTest : public ShellFixture {
protected:
    /// Nobody has logged in, so the menu lacks the games' titles and descriptions.
    NavigationTest() { TextCheck::Excuse("[TD][0-9]+"); }
};

TEST_F(NavigationTest, TheSplashIgnoresAnEarlyTapAndLeadsToTheLogInAfterThreeSeconds) {
    Wait(1.3f);
    TapAt({960, 540});
    Wait(1.5f);
    ExpectScene("splash");
    const Vec2 logo = PlaceOf(Shown("Logo"));
    // The waits add up to the three seconds: 1.3 + 1.5 = 2.8, when the splash must still be there,
    // and then 0.2 more.
    UntilScene("login", 0.2f);
    // Both scenes have a "Logo", and it may not jump by more than half a pixel when one gives way
    // to the other.
    EXPECT_NEAR(glm::distance(PlaceOf(Shown("Logo")), logo), 0, 0.5f);
}

TEST_F(NavigationTest, ALaterTapSkipsTheSplashAndThePreferenceTheLogIn) {
    Preferences::SetInt("Login", 1);
    // The test above taps at 1.3 seconds and is ignored, this one taps at 1.6 and is heard, so the
    // splash must start to listen between the two.
    Wait(1.6f);
    Tap("SplashButton");
    ExpectScene("main");
}

TEST_F(NavigationTest, AGuardedSceneGivesWayToTheMenuOnlyWithThatPreference) {
    for (auto [preference, scene] : {std::pair(0, "test"), {1, "main"}}) {
        // Opening the scene anew removes the guard of the case before and undoes its move to the
        // menu.
        Open();
        Preferences::SetInt("Login", preference);
        screen.content->Add<CheckLogin>();
        RunFrames(2);
        ExpectScene(scene);
    }
}

TEST_F(NavigationTest, TheBackKeyPressesShownButtonsAndElseMinimises) {
    // Tells whether the press minimised the app, and resumes it so that the next press meets a
    // running app again.
    auto pressBack = [&] {
        PressKey(Key::Escape);
        const bool left = IsMinimised();
        if (left) Resume();
        return left;
    };
    Start();
    EXPECT_TRUE(pressBack());
    ExpectScene("splash");

    auto journal = Scenes::Current()->Add<EventJournal>();
    auto button = Scenes::Current()->AddChild("Close")->Add<Button>();
    button->object->Add<EscButton>();
    button->clicked += {journal, &EventJournal::Note, "closed"};
    // The first press hides the button, so the second finds nothing to press and minimises the
    // app. That is why the journal holds a single "closed".
    button->clicked += {button->object, &Object::Hide};
    EXPECT_FALSE(pressBack());
    EXPECT_TRUE(pressBack());
    EXPECT_EQ(journal->Take(), "closed");

    Open();
    EXPECT_TRUE(pressBack());
}

TEST_F(NavigationTest, ALoaderShowsItsSceneAfterHalfASecondWhileTimeStandsAndASecondTapChangesNothing) {
    Ref<Button> button;
    Open([&](const AppScreen& made) { button = AddSceneButton(made.content, "Go", "Common_Next", "splash"); });
    Clock::SetTimeScale(0);
    Tap("Go");
    EXPECT_FALSE(CanTap(button->object));
    RunFrames(10);
    // Click reaches the button although it can't be tapped any more. If it began the wait afresh,
    // the scene could not change within the five frames that follow.
    button->Click();
    RunFrames(3);
    ExpectScene("test");
    RunFrames(2);
    ExpectScene("splash");
}

TEST_F(NavigationTest, AButtonThatClosesItsPopUpStillLoads) {
    Open([&](const AppScreen& made) {
        PopUp question = AddPopUp(made.overlay, "Question", {});
        LoadSceneOnClick(question.AddOk(), "splash");
        question.object->Show();
    });
    Play("until shown OkButton \n tap OkButton \n until scene splash 1");
}

TEST_F(NavigationTest, ALoaderThatIsOvertakenEndsWithItsScene) {
    Open([&](const AppScreen& made) { AddSceneButton(made.content, "Go", "Common_Next", "login"); });
    Tap("Go");
    Scenes::Load("splash");
    // One second is longer than the loader's half second, so a load that had survived would show
    // by now, yet too short for the splash to move on by itself.
    Wait(1);
    ExpectScene("splash");
}

TEST_F(NavigationTest, TheBackKeyStartsAShownLoaderToTheMenu) {
    Open([&](const AppScreen& made) { AddSceneButton(made.content, "Menu", "Common_Back", "main"); });
    Play("key Escape \n until scene main 1");
    EXPECT_FALSE(IsMinimised());
}

TEST_F(NavigationTest, QuittingATrainingGameLeadsToTheTrainingTabEvenWhenPressedTwice) {
    Ref<Button> quit;
    Open([&](const AppScreen& made) {
        // The ongoing training outweighs the target of the button, which names "splash", while the
        // test ends in "main".
        made.content->AddChild("Tracker")->Add<TrainingTracker>()->trainingOnGoing = true;
        quit = AddSceneButton(made.content, "QuitButton", "Common_Back", "splash");
    });
    quit->Click();
    // No frame passes between the clicks, so the second one meets a quit that has only just begun.
    quit->Click();
    EXPECT_EQ(MenuPanels::startingPanel, MenuPanels::TRAINING_TAB);
    EXPECT_TRUE(TrainingTracker::gameCompleteBoolConfirmed);
    UntilScene("main", 1);
}
