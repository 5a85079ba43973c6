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
        WaitUntil([&] { return IsShown("NextPageButton") && CanTap(Shown("NextPageButton")); }, "the guide");
        Wait(0.5f);
    }

    void ReturnToTheMenu() {
        Scenes::Load("main");
        Wait(2);
    }

    void ReadToTheEnd() {
        for (ExpectFits(); IsShown("NextPageButton"); ExpectFits()) Play("tap NextPageButton \n wait 0.2");
        Play("tap CloseGuideButton \n wait 0.4");
    }
};

TEST_F(FirstRunTest, ANewUserSeesEachGuideOnce) {
    Files::Write(MarksFile(), "~other@b.c,1\n");
    MeetTheGuide();
    const std::string email = Profile::instance->d_email->m_Data;
    EXPECT_FALSE(IsShown("HeadbandGuide"));
    EXPECT_EQ(Files::Read(MarksFile()), email + ",1\n~other@b.c,1\n");

    ReadToTheEnd();
    EXPECT_TRUE(IsShown("HeadbandGuide"));
    PressKey(Key::Escape);
    EXPECT_FALSE(IsShown("HeadbandGuide") || IsMinimised());
    EXPECT_EQ(Files::Read(MarksFile()), email + ",3\n~other@b.c,1\n");

    ReturnToTheMenu();
    Scenes::Find<CheckFirstTime>()->checkForPulvexBand_Guide();
    EXPECT_FALSE(IsShown("AppGuide") || IsShown("HeadbandGuide"));
}

TEST_F(FirstRunTest, AUserWhoHasPlayedSeesNeither) {
    MeetTheGuide();
    ASSERT_TRUE(StoreFinishedLevel(0));
    Files::Delete(MarksFile());
    ReturnToTheMenu();
    Scenes::Find<CheckFirstTime>()->checkForPulvexBand_Guide();
    EXPECT_FALSE(IsShown("AppGuide") || IsShown("HeadbandGuide"));
    EXPECT_EQ(Files::Read(MarksFile()), "");
}

TEST_F(FirstRunTest, ASwipeOfAnyLengthTurnsOnePage) {
    MeetTheGuide();
    auto strip = Shown("AppGuide")->FindBelow("Strip");
    const std::pair<float, int> swipes[] = {{200, 0}, {-700, 1}, {-700, 2}, {-100, 2}, {100, 1}};
    for (const auto& [x, page] : swipes) {
        Swipe({1400, 400}, {1400 + x, 400});
        Wait(1);
        EXPECT_NEAR(strip->at.x, -strip->Child(page)->at.x, 0.01f) << "after " << x;
        EXPECT_EQ(IsShown("CloseGuideButton"), page == 2);
    }
}

TEST_F(FirstRunTest, EveryPageFitsInEveryLanguage) {
    MeetTheGuide();
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        Files::Delete(MarksFile());
        TextHandler::instance->SetLanguage(language);
        ReturnToTheMenu();
        ReadToTheEnd();
        ReadToTheEnd();
    }
}
