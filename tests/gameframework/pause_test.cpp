/*
 * Drives the bare game into and out of a pause by button, back key, lost window, idling and help,
 * and up to the end of its session. A time scale of 0 means paused and 1 means running, while
 * Game::elapsedDuration shows which seconds counted as play.
 */
#include "engine/core/clock.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/pause/pause_menu.h"
#include "records/database_handler.h"
#include "tests/gameframework/play_fixture.h"

class PauseTest : public PlayFixture {
protected:
    // Taps once per round so that the pause after two idle minutes never sets in. The wait is two
    // steps short of ten seconds to leave room for the tap. 860 makes 86 rounds; a number that is
    // no multiple of ten is rounded up to the next.
    void PlayActivelyFor(int seconds) {
        for (; seconds > 0; seconds -= 10) {
            TapAt({400, 600});
            Wait(10 - 2 * Clock::STEP);
        }
    }
    void PauseByButton() {
        Tap("PauseButton");
        Wait(0.5f);
    }
};

TEST_F(PauseTest, TheBackKeyPausesAndResumesAlsoAfterARestart) {
    BeginPlay(2);
    PauseByButton();
    Tap("RestartButton");
    Wait(1);
    PassCountdown();
    EXPECT_EQ(Game::level, 2);

    for (int round = 0; round < 2; ++round) {
        PressKey(Key::Escape);
        Wait(1);
        ExpectText("The game waits for you");
        EXPECT_EQ(Clock::TimeScale(), 0);
        PressKey(Key::Escape);
        ExpectHidden("PausePanel");
        EXPECT_EQ(Clock::TimeScale(), 1);
    }
    EXPECT_EQ(TheGame()->gameEvent.size(), 5u);
    EXPECT_EQ(TheGame()->gameEvent.back().c_event, TrackEventType::RESUME);
}

TEST_F(PauseTest, QuittingLeavesNothingOfTheGameBehind) {
    BeginPlay();
    PauseByButton();
    EXPECT_TRUE(PauseMenu::Instance());
    Tap("QuitButton");
    UntilScene("main");
    EXPECT_FALSE(PauseMenu::Instance());

    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_FALSE(PauseMenu::b_Pause);
    EXPECT_EQ(DatabaseHandler::instance->returnNumberOfGamesPlayed(), 0);
}

TEST_F(PauseTest, TurningToAnotherWindowOrMinimisingPausesFromTheCountdownToTheResult) {
    SignIn();
    Progress().guide = true;
    OpenScene("bare");
    Play("wait 1 \n turn away \n expect hidden PausePanel \n tap PlayButton \n wait 1 \n tap at 400 600 \n wait 1");
    for (const char* way : {"turn away", "pause \n resume"}) {
        // The next script turns away once more, and a single tap on ResumeButton must still end
        // the pause.
        Play(way);
        Play(
            "turn away \n wait 20 \n expect shown PausePanel \n tap ResumeButton \n expect hidden PausePanel \n wait "
            "5");
    }
    // Of the 1 + 5 + 5 seconds waited after the tap about 8 count. The rest passes before timed
    // play, and the two absences of 20 seconds add nothing.
    EXPECT_NEAR(Game::elapsedDuration, 8, 0.5f);
    AnswerAll(true);
    Play("until shown Result \n turn away \n expect hidden PausePanel");
}

TEST_F(PauseTest, TwoIdleMinutesPauseAndPausedTimeDoesNotCount) {
    BeginPlay();
    Wait(119.5f);
    ExpectHidden("PausePanel");
    Wait(31);
    // A session has 900 seconds, of which 120 are played when the idle pause sets in: 900 - 120 =
    // 780. The remaining 30.5 seconds of waiting do not count.
    ExpectText("Playing time left: 780s");
    EXPECT_NEAR(Game::elapsedDuration, 120, 0.2f);

    Tap("ResumeButton");
    TheGame()->topUI->UpdateTimer(39);
    Wait(121);
    ExpectText("Playing time left: 39s");

    Tap("ResumeButton");
    Wait(100);
    // 100 seconds stay below the idle limit, so this pause comes from the button and does not tell
    // the time left.
    PauseByButton();
    EXPECT_FALSE(ShowsText("Playing time left"));
}

TEST_F(PauseTest, TheSessionWarnsOfItsEndAndThenEndsWithoutAResult) {
    BeginPlay();
    Ref<BareGame> game = TheGame();
    PlayActivelyFor(860);
    ExpectHidden("TimeoutWarning");
    UntilText("The game ends in 30 s");
    EXPECT_NEAR(Game::elapsedDuration, 870, 0.1f);

    // 870 + 29.5 is just short of the 900 seconds, and 1.5 more goes past them.
    Wait(29.5f);
    EXPECT_TRUE(game);
    Wait(1.5f);
    EXPECT_TRUE(game.IsGone());
    ExpectShown("OkButton");
    EXPECT_EQ(DatabaseHandler::instance->returnNumberOfGamesPlayed(), 0);
}

TEST_F(PauseTest, HelpOverThePauseLeadsBackToItOrOnWithTheGameButNeverToTheIntro) {
    BeginPlay();
    PauseByButton();
    Tap("HelpButton");
    ExpectHidden("CloseHelpButton");
    PressKey(Key::Escape);
    ExpectHidden("HelpPanel");
    ExpectHidden("PlayButton");
    EXPECT_EQ(Clock::TimeScale(), 0);

    Tap("HelpButton");
    Tap("ResumeButton");
    ExpectHidden("HelpPanel");
    ExpectHidden("PausePanel");
    EXPECT_EQ(Clock::TimeScale(), 1);
    // After resuming from within help, the back key must pause again.
    PressKey(Key::Escape);
    EXPECT_EQ(Clock::TimeScale(), 0);
}

TEST_F(PauseTest, TheFirstVisitBeginsWithHelpAndTheBackKeyThenLeadsOutStepByStep) {
    // BeginPlay would not do here, as it sets the guide flag and so skips the help of a first
    // visit.
    SignIn();
    OpenScene("bare");
    Wait(1);
    EXPECT_EQ(Clock::TimeScale(), 0);
    Tap("CloseHelpButton");
    Wait(1);
    EXPECT_EQ(Clock::TimeScale(), 1);

    Tap("HelpButton");
    PressKey(Key::Escape);
    Wait(1);
    ExpectShown("PlayButton");
    PressKey(Key::Escape);
    UntilScene("main", 2);
    EXPECT_FALSE(Progress().guide);
}

TEST_F(PauseTest, TheHeadbandHintStaysAwayOnceTheUserHasAskedForThat) {
    SignIn();
    OpenScene("bare");
    Wait(1);
    Tap("HideTipToggle");
    ExpectHidden("HeadbandHelp");

    OpenScene("bare");
    Wait(1);
    ExpectHidden("HeadbandHelp");
    Tap("HeadbandHelpButton");
    ExpectShown("HeadbandHelp");
}
