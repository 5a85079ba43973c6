/*
 * Checks the page before a game: choosing and starting a level, the recorded bests, its pop-ups
 * and the back key. Tests open it through the panel fixture with a highest open level, act by
 * taps, swipes or scripted steps, and read the level list, the texts or Game::level. The last test
 * stands apart and checks how play time is written.
 */
#include "engine/core/scenes.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/intro/level_select_button.h"
#include "gameframework/sheet/play_time.h"
#include "records/database_handler.h"
#include "shell/localization/text_handler.h"
#include "shell/menu/levels/infinite_scroll_level.h"
#include "tests/gameframework/panel_fixture.h"

class IntroTest : public PanelFixture {
protected:
    static Ref<IntroGame> Intro() { return Scenes::Find<IntroGame>(); }
    // minButtonNum counts from 0 and levels from 1.
    static int ChosenLevel() { return Intro()->levelList->minButtonNum + 1; }
    static int LookOfLevel(int level) {
        return Intro()->levelList->buttons[level - 1]->Get<LevelSelectButton>()->c_index;
    }
};

TEST_F(IntroTest, ATapChoosesALevelAndASecondOneStartsIt) {
    OpenIntro(3);
    EXPECT_EQ(ChosenLevel(), 3);
    // With three levels open, the page starts on the third and the fourth is locked.
    EXPECT_EQ(LookOfLevel(4), LevelSelectButton::LOCKED);

    Play("tap Level2 \n wait 1 \n expect shown Intro");
    // Choosing another level returns the former choice to the plain open look.
    EXPECT_EQ(LookOfLevel(2), LevelSelectButton::SELECTED);
    EXPECT_EQ(LookOfLevel(3), LevelSelectButton::UNLOCKED);

    Play("tap Level2 \n wait 1 \n expect hidden Intro \n expect shown PauseButton");
    EXPECT_EQ(Game::level, 2);
}

TEST_F(IntroTest, SwipesRestOnAnOpenLevelAndStartNothing) {
    OpenIntro(3);
    Vec2 centre = PlaceOf(Shown("Level3"));
    // The swipes build on each other, so their order matters. Two swipes towards locked level 4
    // return to 3, 80 moves to 2, 900 stops at 1, and -600 goes two levels on to 3.
    for (auto [distance, level] : {std::pair(-500.0f, 3), {-80, 3}, {80, 2}, {900, 1}, {-600, 3}}) {
        SCOPED_TRACE(distance);
        Swipe(centre, centre + Vec2(distance, 0));
        Wait(3);
        // An assertion, because the checks below need the page to be still open.
        ASSERT_FALSE(Intro()->b_done);
        EXPECT_EQ(ChosenLevel(), level);
        EXPECT_NEAR(PlaceOf(Shown("Level" + std::to_string(level))).x, centre.x, 1);
        EXPECT_EQ(LookOfLevel(level), LevelSelectButton::SELECTED);
    }
}

TEST_F(IntroTest, PlayRefusesALockedLevelAndAGameWithoutItsHeadband) {
    OpenIntro(3);
    // Setting the index directly picks locked level 4, where swipes cannot come to rest.
    Intro()->levelList->minButtonNum = 3;
    Intro()->PlayGame();
    EXPECT_FALSE(Intro()->b_done);

    // Level 3 is open, so the headband is what stops the start this time.
    Intro()->levelList->minButtonNum = 2;
    Intro()->requireEEG = true;
    Play("tap PlayButton \n until shown HeadbandPopUp 1");
    EXPECT_FALSE(Intro()->b_done);
}

TEST_F(IntroTest, ContinuingAfterAPassUnlocksTheNextLevel) {
    BeginPlay(2);
    FinishLevel(true);
    Play("tap ContinueButton \n until shown Intro \n wait 0.5");
    // The new level shows its unlocking look first and becomes the choice within two seconds; by
    // then b_levelUp has been cleared.
    EXPECT_EQ(LookOfLevel(3), LevelSelectButton::UNLOCKING);
    Wait(1.5f);
    EXPECT_EQ(LookOfLevel(3), LevelSelectButton::SELECTED);
    EXPECT_EQ(LookOfLevel(4), LevelSelectButton::LOCKED);
    EXPECT_FALSE(Game::b_levelUp);

    Play("tap PlayButton \n wait 0.5");
    EXPECT_EQ(Game::level, 3);
}

TEST_F(IntroTest, ShowsTheRecordAndCatchesUpWhenTheProgressHasLoaded) {
    DatabaseHandler::b_update = false;
    OpenIntro(1);
    // Before loading, time and statistic read as a dash but the score as 0.
    EXPECT_EQ(TextOf("TimeSpent/Value"), "-");
    EXPECT_EQ(TextOf("HighestScore/Value"), "0");
    EXPECT_EQ(TextOf("Statistic1/Value"), "-");

    StorePlay(1, 62, 0, 0);
    StorePlay(2, 40, 0, 0);
    for (auto [level, best] : {std::pair(1, 99), {2, 86}})
        DatabaseHandler::instance->UpdateHighestStatistic(BareGame::ID, level, "PlatoraAccuracy", best, false);
    DatabaseHandler::b_update = true;
    Wait(0.5f);
    // Set after the page has opened, so the values below show that it refreshes itself.
    Progress().levelCompleted = 2;
    Progress().timeSpent = 8040;
    Progress().score = {1240, 800};
    Wait(2);
    EXPECT_EQ(TextOf("TimeSpent/Value"), PlayTimeText(8040));
    EXPECT_EQ(TextOf("HighestLevel/Value"), "2");
    // The score is the best of any level, here level 1, while the 86% belongs to level 2, the
    // highest completed, although level 1 has 99.
    EXPECT_EQ(TextOf("HighestScore/Value"), "1,240");
    EXPECT_EQ(TextOf("Statistic1/Value"), "86%");
    // 31 is half of the 62 stored for level 1; the mean of both plays would be 51.
    EXPECT_EQ(TextOf("GameGauge/Dial/Value"), "31");
}

TEST_F(IntroTest, ABestOfZeroIsShownButForTheTimeLeftWithoutAClock) {
    constexpr int FARM_WATCH = 24;
    OpenIntro(1);
    // Both bests are 0 on the completed level, yet the first shows 0% and the time left a dash:
    // zero alone does not decide the text.
    for (const char* name : {"CorrectTapsPercent", "TimeLeftPercentage"})
        DatabaseHandler::instance->UpdateHighestStatistic(FARM_WATCH, 2, name, 0, false);
    MainGame::instance->StatsOf(FARM_WATCH).levelCompleted = 2;
    Intro()->SetGameTitle(FARM_WATCH);
    Intro()->UpdateAverageScore();
    EXPECT_EQ(TextOf("Statistic1/Value"), "0%");
    EXPECT_EQ(TextOf("Statistic2/Value"), "-");
}

TEST_F(IntroTest, NamesTheQuadrant) {
    OpenIntro(1);
    // Each axis divides at 50, and 50 itself belongs to the upper half.
    for (auto [behaviour, brain, name] :
         {std::tuple(49.9f, 49.9f, "Rookie"), {50, 49.9f, "Robotic"}, {49.9f, 50, "Potential"}, {50, 50, "Holistic"}}) {
        Intro()->SetQuadrantScore(behaviour, brain);
        EXPECT_EQ(Intro()->quadrantText->text, name);
    }
}

TEST_F(IntroTest, TheBackKeyLeavesOnePageAtATime) {
    OpenIntro(1);
    // The first two presses each close one opened page and stay in the scene; the third finds none
    // open and leaves for the main scene.
    Play(R"(tap ProgressButton
            key Escape
            wait 1
            expect shown Overview
            tap HelpButton
            key Escape
            wait 1
            expect scene bare
            key Escape
            until scene main 1)");
}

TEST_F(IntroTest, TellsOfATimeOutOnce) {
    Game::b_timeout = true;
    OpenIntro(1);
    ExpectShown("TimeOutPopUp");
    // The first opening uses up the flag, so a second one shows no pop-up.
    OpenIntro(1);
    ExpectHidden("TimeOutPopUp");
}

TEST(PlayTimeTest, WritesTheTwoLargestUnits) {
    TextHandler::prefLanguage = Language::JP;
    auto unit = TextHandler::ShownUnit;
    constexpr float DAY = 86400;
    // Fractions are cut, not rounded: 59.9 gives 59 seconds. 30.5 days are still days and 31 make
    // a month; 400 days are a year of 365 and 35 days over, hence one month. The literal hour text
    // also checks the units themselves.
    const std::pair<float, std::string> cases[] = {
        {0, "-"},
        {59.9f, "0" + unit("m") + " 59" + unit("s")},
        {3600, "1時間 0分"},
        {DAY, "1" + unit("D") + " 0" + unit("h")},
        {30.5f * DAY, "30" + unit("D") + " 12" + unit("h")},
        {31 * DAY, "1" + unit("M") + " 0" + unit("D")},
        {400 * DAY, "1" + unit("Y") + " 1" + unit("M")},
    };
    for (const auto& [seconds, text] : cases) EXPECT_EQ(PlayTimeText(seconds), text) << seconds;
}
