/*
 * Plays a lock game through simulated touches, keys and short scripts, and checks the drawn
 * combinations, the dial, the scoring and what is kept when a play is left. GoToTheSafe starts
 * level 2 and fixes the combination, so that later turns have known results. From there a test
 * dials entries or presses A to open the lock at once, then compares the entered list, the score
 * and the recorded round numbers. Scores build up within a test, so the order of its steps
 * matters.
 */
#include <gmock/gmock.h>

#include <cmath>
#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/math/maths.h"
#include "engine/storage/settings.h"
#include "games/attention/dialvex/game_dialvex.h"
#include "games/attention/dialvex/lock/lock.h"
#include "server/profile.h"
#include "tests/games/game_fixture.h"
#include "tests/players/dialvex_player.h"

namespace {

using enum TrackEventType;
using enum E_No_Direction;
using testing::ElementsAre;
using testing::SizeIs;

TEST(DialvexCombinationTest, UsesEveryNumberOfItsStepAndNeverOneTwiceInARow) {
    // The second value is how many multiples of the step lie below 99: step 10 gives 0 to 90, ten
    // numbers, and step 1 gives 0 to 98, 99 numbers. The 500 deals of six make 3000 draws, so a
    // number left out by mere chance is next to impossible.
    for (const auto& [step, different] : {std::pair(10, 10), {5, 20}, {2, 50}, {1, 99}}) {
        std::set<int> numbers;
        for (int deal = 0; deal < 500; ++deal) {
            const std::vector<LockNumber> code = LockNumber::DrawCombination(6, step);
            ASSERT_THAT(code, SizeIs(6));
            for (size_t i = 0; i < code.size(); ++i) {
                ASSERT_EQ(code[i].uS_Number % step, 0);
                ASSERT_TRUE(i == 0 || code[i].uS_Number != code[i - 1].uS_Number);
                numbers.insert(code[i].uS_Number);
            }
        }
        EXPECT_THAT(numbers, SizeIs(different));
        EXPECT_LT(*numbers.rbegin(), 99);
    }
}

class DialvexTest : public GameFixture<Game_Dialvex> {
protected:
    DialvexTest() : GameFixture({23, "dialvex"}) {
        // The A key opens the lock.
        Settings::Set("test_aids", "true");
    }

    // Asks the current game at each call, so a test that leaves a level and comes back gets the
    // lock of the new play.
    static Ref<Lock> TheLock() { return TheGame()->SafeLock; }

    /// Ends at the safe, whose combination is R40, L10.
    void GoToTheSafe() {
        BeginLevel(2);
        // Replaces the drawn combination before the safe is shown. The dial then stands at 0,
        // which the tests below count from.
        TheLock()->SetCombination({{40, DIR_CW}, {10, DIR_AC}}, 10, 0);
        Play("wait 1 \n tap DoneButton \n until shown LockView \n wait 1");
    }

    void Dial(const std::vector<LockNumber>& entries) {
        for (const LockNumber& entry : entries) DialEntry(*this, entry);
    }
};

TEST_F(DialvexTest, OnlyTheRightDirectionsOpenTheLockWhichRainsCoinsAndScoresTwice) {
    GoToTheSafe();
    // Both numbers are right and only the first direction is wrong, so a lock that compared
    // numbers alone would open here.
    Dial({{40, DIR_AC}, {10, DIR_AC}});
    Play("wait 0.5 \n expect text L40 \n expect text That was not it");
    EXPECT_FALSE(ShowsText("UNLOCKED"));

    // Clearing empties the entries but does not turn the dial back: it stays at 10, where the last
    // entry left it, and the next one is dialled from there.
    Play("tap ClearButton \n wait 0.6 \n expect text stands at 10");
    Dial({{40, DIR_CW}, {10, DIR_AC}});
    ExpectText("UNLOCKED");
    EXPECT_EQ(TheGame()->sessionScore, 500);
    EXPECT_EQ(TheGame()->GameArea->ChildCount(), 70);
    UntilText("Round Complete");
    // The second 500 points come between this text and the DoneButton, not at the opening.
    EXPECT_EQ(TheGame()->sessionScore, 500);
    UntilShown("DoneButton");
    EXPECT_EQ(TheGame()->sessionScore, 1000);
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(0, 1));
    EXPECT_THAT(TheLock()->List_Input, SizeIs(0));
}

TEST_F(DialvexTest, TheNumberThatIsEnteredIsTheOneDrawnUnderTheMark) {
    GoToTheSafe();
    const Vec2 middle = PlaceOf(TheLock()->object);
    // A little more than a quarter turn clockwise.
    Swipe(middle + Vec2(0, -250), middle + Vec2(250, 80));
    // The swipe turns through 90 + 17.7 = 107.7 degrees. At 3.6 degrees a number that is 29.9
    // numbers, and clockwise counts down from 0, so 100 - 29.9 comes to 70 at a step of 10.
    EXPECT_THAT(TheLock()->List_Input, ElementsAre(LockNumber{70, DIR_CW}));
    // Screen y grows downwards, so the label with the smallest y is the one at the top of the
    // dial.
    const auto highest = std::ranges::min(TheLock()->dial->Child(0)->All<Label>(), {},
                                          [&](Ref<Label> label) { return PlaceOf(label->object).y; });
    EXPECT_EQ(highest->text, "70");
    EXPECT_NEAR(PlaceOf(highest->object).x, middle.x, 1);
}

TEST_F(DialvexTest, ATouchEntersNothingADragThereAndBackIsAnticlockwiseAndASeventhEntryStartsAnew) {
    GoToTheSafe();
    const Vec2 rim = PlaceOf(TheLock()->object) + Vec2(-250, 0);
    TapAt(rim);
    EXPECT_THAT(TheLock()->List_Input, SizeIs(0));

    Press(rim);
    // Going up on the left side of the dial is a clockwise turn, for which the arrow is
    // unmirrored.
    Move(rim + Vec2(20, -120));
    ExpectShown("Bubble/Arrow");
    EXPECT_EQ(TheLock()->wayArrow->object->scale.x, 1);
    Move(rim);
    Release();
    // The turns cancel out, so the number is 0 again, but the direction is that of the last
    // movement.
    EXPECT_THAT(TheLock()->List_Input, ElementsAre(LockNumber{0, DIR_AC}));

    Dial(std::vector<LockNumber>(5, {20, DIR_CW}));
    EXPECT_THAT(TheLock()->List_Input, SizeIs(6));
    // The list already holds six wrong entries. The lock can open only if the seventh empties it
    // first, leaving just R40, L10.
    Dial({{40, DIR_CW}, {10, DIR_AC}});
    EXPECT_TRUE(TheLock()->b_isUnlocked);
}

TEST_F(DialvexTest, AFingerThatRollsBackWhileItIsLiftedEntersTheNumberThatWasShown) {
    GoToTheSafe();
    const Vec2 middle = PlaceOf(TheLock()->object);
    const auto rim = [&](float degrees) {
        return middle + 250.0f * Vec2(std::cos(Radians(degrees)), -std::sin(Radians(degrees)));
    };
    for (const int step : Lock::STEPS) {
        // The entry below is anticlockwise, so it can't match this clockwise combination and open
        // the lock. Setting a combination must also empty the list, as each round expects a single
        // entry.
        TheLock()->SetCombination({{50, DIR_CW}}, step, 0);
        Press(rim(0));
        float turned = 0;
        for (; turned < 360 && TheLock()->NumberAtMark() == 0; turned += 0.2f) Move(rim(turned));
        EXPECT_EQ(TheLock()->MagnifyBubble->GetBelow<Label>()->text, std::to_string(step));
        // The loop adds 0.2 once more after its last move, so this goes back 0.8 degrees, past the
        // angle at which the number changed. Neither the number nor the direction may follow such
        // a small roll.
        Move(rim(turned - 1));
        Release();
        EXPECT_THAT(TheLock()->List_Input, ElementsAre(LockNumber{step, DIR_AC}));
    }
}

TEST_F(DialvexTest, AHintCostsPointsAndTheTouchThatEndsItLeavesTheDialAlone) {
    GoToTheSafe();
    PressKey(Key::A);
    Play("wait 0.5 \n expect text UNLOCKED \n until shown DoneButton \n until shown LockView 62 \n wait 1");
    const std::string first = TheLock()->List_UnlockCombination[0].GetDisplayText();

    // With the 1.5 seconds before it, the first wait ends at 3.5 seconds, while the hint is still
    // up, and the second at 64.5, when it has gone by itself. In both cases the next touch enters
    // nothing.
    for (float seconds : {2.0f, 63.0f}) {
        Play("tap HintButton \n wait 1.5");
        ExpectText(first);
        Wait(seconds);
        EXPECT_EQ(IsShown("ComboDisplay"), seconds < 60);
        Dial({{30, DIR_CW}});
        Play("wait 1 \n expect hidden ComboDisplay");
        EXPECT_THAT(TheLock()->List_Input, SizeIs(0));
    }
    // Each of the two hints costs 166 points, which leaves 668.
    EXPECT_EQ(TheGame()->sessionScore, 1000 - 2 * 166);
    Dial({{30, DIR_CW}});
    EXPECT_THAT(TheLock()->List_Input, SizeIs(1));
}

TEST_F(DialvexTest, TheFirstNumberIsNeverAFullCircleAwayAndInLevelOneItIsNear) {
    // Near means 30 numbers away against the direction of turning: clockwise counts down from 50
    // to 20, anticlockwise counts up from 90 through 0 to 20.
    EXPECT_EQ((LockNumber{20, DIR_CW}).StartOfDial(true), 50);
    EXPECT_EQ((LockNumber{20, DIR_AC}).StartOfDial(true), 90);
    EXPECT_EQ((LockNumber{20, DIR_AC}).StartOfDial(false), 0);
    // Starting at 0 would put the number under the mark already and ask for a full circle, so the
    // dial starts half a turn away.
    EXPECT_EQ((LockNumber{0, DIR_AC}).StartOfDial(false), 50);

    BeginLevel(1);
    const int start = TheLock()->List_UnlockCombination[0].StartOfDial(true);
    EXPECT_FLOAT_EQ(TheLock()->dial->rotation, 3.6f * static_cast<float>(start));
}

TEST_F(DialvexTest, TenLocksAreOnePlayAndTheNextLevelStartsAtNothing) {
    OpenLevel(1);
    Player::PlayLevel(*this, 1);
    EXPECT_EQ(TheGame()->sessionScore, 9500);
    EXPECT_THAT(Values(STARTGAME), SizeIs(1));
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9));
    EXPECT_THAT(Plays(1), SizeIs(1));
    EXPECT_EQ(Progress().level, 2);

    Play("tap ContinueButton \n wait 3");
    Player::BeginPlay(*this);
    EXPECT_EQ(Game::level, 2);
    EXPECT_EQ(TheGame()->sessionScore, 0);
    // Only the new play's rounds are listed here; the ten of level 1 no longer appear.
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(0));
}

TEST_F(DialvexTest, WhoLeavesInMidLevelGoesOnThereUnlessTheLevelIsRestarted) {
    const auto openALockAndLeaveBy = [&](const std::string& way) {
        Play(
            "until shown DoneButton \n key A \n tap DoneButton \n until text Round Complete \n until shown DoneButton");
        Play("tap PauseButton \n wait 1 \n expect hidden Loss \n tap " + way + " \n wait 2");
    };
    BeginLevel(2);
    openALockAndLeaveBy("QuitButton");
    // The unfinished play belongs to level 2, so level 1 starts from nothing and leaves it
    // untouched.
    BeginLevel(1);
    EXPECT_EQ(TheGame()->sessionScore, 0);
    OpenScene("main");

    BeginLevel(2);
    // The text counts rounds from 1, while ROUNDNUM counts from 0.
    UntilText("Round: 2");
    EXPECT_EQ(TheGame()->sessionScore, 1000);
    openALockAndLeaveBy("QuitButton");
    Profile::instance->StartRoutine(
        Profile::instance->TryRegister({.email = "bo@example.org", .name = "Bo", .password = "correct horse"}));
    WaitUntil([] { return Profile::instance->d_email->m_Data == "bo@example.org"; }, "the registration");
    // Registering in between must not lose the unfinished play: two locks are done, so the third
    // round follows.
    BeginLevel(2);
    UntilText("Round: 3");
    openALockAndLeaveBy("QuitButton");

    Profile::instance->LogOut();
    UntilShown("LoginPanel");
    SignInAsGuest(*this);
    BeginLevel(2);
    // The registered player's unfinished play must not pass to the guest who comes next.
    EXPECT_EQ(TheGame()->sessionScore, 0);
    openALockAndLeaveBy("RestartButton");
    Player::BeginPlay(*this);
    EXPECT_EQ(TheGame()->sessionScore, 0);
    UntilShown("DoneButton");
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(0));
}

TEST_F(DialvexTest, ALockThatIsLeftWhileItsCoinsFallIsOpenedAgainButScoresOnlyOnce) {
    GoToTheSafe();
    Play("key A \n wait 0.5 \n tap PauseButton \n wait 1 \n tap QuitButton \n wait 2");
    GoToTheSafe();
    EXPECT_EQ(TheGame()->sessionScore, 500);
    Play("key A \n wait 0.5 \n expect text UNLOCKED");
    // The 500 points for opening were kept with the play, so opening the same lock again adds
    // nothing. The 500 for the round's end are still to come.
    EXPECT_EQ(TheGame()->sessionScore, 500);

    UntilShown("DoneButton");
    EXPECT_EQ(TheGame()->sessionScore, 1000);
    Play("wait 1 \n tap DoneButton \n until shown LockView \n key A \n wait 0.5");
    EXPECT_EQ(TheGame()->sessionScore, 1500);
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(0, 1));
}

TEST_F(DialvexTest, WhoIsLoggedOutInMidLevelGoesOnThereToo) {
    GoToTheSafe();
    Play("key A \n wait 0.5");
    Profile::instance->LogOut();
    UntilShown("LoginPanel");
    SignInAsGuest(*this);
    BeginLevel(2);
    // A guest who signs in again here finds the old play, unlike the guest above who follows a
    // registered player.
    EXPECT_EQ(TheGame()->sessionScore, 500);
}

TEST_F(DialvexTest, TheSafeFollowsTheScreensShape) {
    GoToTheSafe();
    EXPECT_NEAR(Shown("Safe")->scale.x, 0.9f, 0.001f);
    // At a scale of 1 it fills the room's height.
    for (int width : {1440, 1512, 1620, 1728}) {
        SetSize(width, 1080);
        RunFrames();
        EXPECT_NEAR(Shown("Safe")->scale.x, 1, 0.001f) << width;
    }
}

TEST_F(DialvexTest, AFingerThatStaysOnTheDialPastTheRoundsEndDoesNotJamTheNextLock) {
    GoToTheSafe();
    // Touch 1 goes down before the lock opens and is lifted only after the round has ended, so its
    // release reaches a lock that is already done.
    Press(PlaceOf(TheLock()->object) + Vec2(250, 0), 1);
    PressKey(Key::A);
    UntilShown("DoneButton");
    Release(1);
    Play("wait 1 \n tap DoneButton \n until shown LockView \n wait 1 \n expect hidden Bubble");
    Dial({{30, DIR_CW}});
    EXPECT_THAT(TheLock()->List_Input, ElementsAre(LockNumber{30, DIR_CW}));
}

}  // namespace
