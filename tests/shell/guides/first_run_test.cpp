/*
 * Plays a new user's first visit to the menu, where an app guide of several pages is followed by a
 * headband guide. What a user has seen is kept in a text file with one line per email, and the
 * tests read, seed or delete that file to choose the starting point. Loading the main scene again
 * stands for a return to the menu, which runs the check anew.
 */
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "server/profile.h"
#include "shell/guides/check_first_time.h"
#include "shell/localization/text_handler.h"
#include "tests/driver/driver_fixture.h"
#include "tests/records/finished_level.h"
#include "tests/support/signed_in.h"

class FirstRunTest : public DriverFixture {
protected:
    FirstRunTest() { SetGuides(true); }

    static std::string MarksFile() { return Files::InDataFolder("FirstTimePlayer.txt"); }

    void MeetTheGuide() {
        SignInAsGuest(*this);
        // A button can be shown before it can be tapped, for instance while the guide is still
        // coming in, so both are awaited.
        WaitUntil([&] { return IsShown("NextPageButton") && CanTap(Shown("NextPageButton")); }, "the guide");
        Wait(0.5f);
    }

    void ReturnToTheMenu() {
        Scenes::Load("main");
        Wait(2);
    }

    void ReadToTheEnd() {
        // The fit is checked before each look for the next button, so the last page, which has no
        // such button, is measured too.
        for (ExpectFits(); IsShown("NextPageButton"); ExpectFits()) Play("tap NextPageButton \n wait 0.2");
        Play("tap CloseGuideButton \n wait 0.4");
    }
};

TEST_F(FirstRunTest, ANewUserSeesEachGuideOnce) {
    // Another user's line must survive every rewrite of the file; the new user's line is put
    // before it.
    Files::Write(MarksFile(), "~other@b.c,1\n");
    MeetTheGuide();
    const std::string email = Profile::instance->d_email->m_Data;
    EXPECT_FALSE(IsShown("HeadbandGuide"));
    // The mark is 1 while the app guide is up, and becomes 3 once the headband guide has been
    // shown as well.
    EXPECT_EQ(Files::Read(MarksFile()), email + ",1\n~other@b.c,1\n");

    ReadToTheEnd();
    EXPECT_TRUE(IsShown("HeadbandGuide"));
    PressKey(Key::Escape);
    // Escape must close the guide and go no further, or the app would be minimised.
    EXPECT_FALSE(IsShown("HeadbandGuide") || IsMinimised());
    EXPECT_EQ(Files::Read(MarksFile()), email + ",3\n~other@b.c,1\n");

    ReturnToTheMenu();
    Scenes::Find<CheckFirstTime>()->checkForPulvexBand_Guide();
    EXPECT_FALSE(IsShown("AppGuide") || IsShown("HeadbandGuide"));
}

TEST_F(FirstRunTest, ADoubleTapSkipsOnlyOneGuideAndTheMenuIsFreeAfterBoth) {
    MeetTheGuide();
    // The place is kept because the second guide is skipped at the same point, which is why a
    // double tap could hit both.
    const Vec2 skip = PlaceOf(Shown("SkipGuideButton"));
    secondTapAfter = 0.1f;
    TapAt(skip);
    PressKey(Key::Escape);
    Wait(0.5f);
    EXPECT_TRUE(IsShown("HeadbandGuide"));
    EXPECT_FALSE(IsMinimised());

    TapAt(skip);
    // Reaching the settings shows that no leftover of the guides still catches taps.
    Play("wait 20 \n tap TabSettings \n until shown SoundButton");
    EXPECT_FALSE(IsShown("AppGuide") || IsShown("HeadbandGuide"));
}

TEST_F(FirstRunTest, WhoLeftDuringTheAppGuideStillGetsTheHeadbandGuide) {
    MeetTheGuide();
    ReturnToTheMenu();
    EXPECT_FALSE(IsShown("AppGuide"));
    EXPECT_TRUE(IsShown("HeadbandGuide"));
}

TEST_F(FirstRunTest, AUserWhoHasPlayedSeesNeither) {
    MeetTheGuide();
    ASSERT_TRUE(StoreFinishedLevel(0));
    // With the marks gone, the finished level is all that tells that this user has played. The
    // file must also stay empty.
    Files::Delete(MarksFile());
    ReturnToTheMenu();
    Scenes::Find<CheckFirstTime>()->checkForPulvexBand_Guide();
    EXPECT_FALSE(IsShown("AppGuide") || IsShown("HeadbandGuide"));
    EXPECT_EQ(Files::Read(MarksFile()), "");
}

TEST_F(FirstRunTest, ASidewaysSwipeOfAnyLengthTurnsOnePage) {
    MeetTheGuide();
    auto strip = Shown("AppGuide")->FindBelow("Strip");
    // Each swipe is paired with the page expected after it. Swiping right on page 0 stays there,
    // 700 to the left turns one page and not more, and a mostly vertical swipe turns none. On page
    // 2, the last, a further swipe left does nothing, and 100 to the right goes back to page 1.
    const std::pair<Vec2, int> swipes[] = {{{200, 0}, 0},  {{-700, 0}, 1}, {{-40, 200}, 1},
                                           {{-700, 0}, 2}, {{-100, 0}, 2}, {{100, 0}, 1}};
    for (const auto& [way, page] : swipes) {
        Swipe({1400, 400}, Vec2(1400, 400) + way);
        Wait(1);
        // The strip moves against its pages: a page at x = 500 is in view when the strip is at
        // -500.
        EXPECT_NEAR(strip->at.x, -strip->Child(page)->at.x, 0.01f) << "after " << way.x;
        EXPECT_EQ(IsShown("CloseGuideButton"), page == 2);
    }
}

TEST_F(FirstRunTest, EveryPageFitsInEveryLanguage) {
    MeetTheGuide();
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        // Without the marks both guides come again in each language, so the reading below is done
        // twice, once for each guide.
        Files::Delete(MarksFile());
        TextHandler::instance->SetLanguage(language);
        ReturnToTheMenu();
        ReadToTheEnd();
        ReadToTheEnd();
    }
}
