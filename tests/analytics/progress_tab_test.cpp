/*
 * Drives the whole app through its progress tab and compares the overview cards, the chart of a
 * skill and the list of its games with plays stored by script. A test signs in, adds plays with
 * "plays game level count daysAgo", opens the views by tapping, and reads labels, dots and rows
 * back through the fixture's helpers. The chart has slots 0 to 29 with the newest period in 29.
 * BarGraphPanel::instance is shared by the helpers that read dots and scale, so a chart must have
 * been opened before they are called.
 */
#include <gmock/gmock.h>

#include <map>

#include "analytics/basic_tool.h"
#include "analytics/chart/bar_graph_panel.h"
#include "analytics/chart/chart_scale.h"
#include "analytics/gauges/gauge_graph.h"
#include "analytics/list/chart_list_element.h"
#include "engine/controls/scroll_view.h"
#include "engine/storage/settings.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "server/profile.h"
#include "shell/kit/kit.h"
#include "tests/driver/driver_fixture.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// By slot.
using DotHeights = std::map<int, float>;

class ProgressTabTest : public DriverFixture {
protected:
    /// On a Wednesday, unless another day is given.
    void SignIn(const std::string& day = "2027-03-17") { Play("date " + day + " 12:00 \n guest \n wait 4"); }

    void PlayThreeMemoryGames() { Play("plays 1 4 2 0 \n plays 13 7 1 1 \n plays 24 6 3 4"); }

    /// Taps each in turn, and waits until nothing moves any more.
    void Visit(std::initializer_list<std::string> buttons) {
        for (const std::string& button : buttons) {
            Tap(button);
            Wait(2);
        }
    }

    std::string TextAt(const std::string& name) { return Shown(name)->Get<Label>()->text; }

    /// The number, its word, and each bar's label and height.
    std::string Card(const std::string& skill) {
        std::string card = TextAt("Gauge" + skill + "/Face/Level/Value") + " " + TextAt("Gauge" + skill + "/Face/Word");
        for (const auto& bar : Shown("Gauge" + skill)->Get<GaugeGraph>()->barGraphs) {
            // The height is cut to a whole number, and a hidden bar adds nothing, so a skill
            // without plays reads "- Not played".
            if (bar->IsShown()) card += " [" + bar->GetBelow<Label>()->text + "]" + std::to_string(int(bar->size.y));
        }
        return card;
    }

    static DotHeights HeightsOf(const char* part) {
        DotHeights heights;
        for (int slot = 0; const auto& point : BarGraphPanel::instance->dots) {
            // Hidden dots are left out of the map but still move the slot on, so a key is the
            // position in the chart and not a count of dots.
            if (auto dot = point->object->Find(part); dot->IsShown()) heights[slot] = dot->at.y;
            ++slot;
        }
        return heights;
    }
    /// What the upper two lines stand for, from the middle one up: levels, then sessions where they differ.
    static std::string Scale() {
        std::string scale;
        for (const ChartScale::Line& line : BarGraphPanel::instance->scale->lines) {
            for (const ChartScale::Mark& mark : {line.levels, line.sessions})
                scale += (mark.row->IsShown() ? mark.number->text : "-") + " ";
        }
        return scale;
    }
    static DotHeights Dots() { return HeightsOf("CurrentDot"); }
    static DotHeights FloatingDots() { return HeightsOf("FloatingDot"); }

    /// Its left and right edge on a screen that is 1080 high.
    std::pair<float, float> SpanOf(const std::string& name) {
        const float middle = PlaceOf(Shown(name)).x, half = Shown(name)->MeasuredSize().x / 2;
        return {middle - half, middle + half};
    }
    /// Those that stand whole in the chart, clear of what covers its ends.
    std::vector<int> SlotsInSight() {
        // Asks for all thirty slots, so it suits the daily view but not the monthly one, where the
        // older slots are hidden.
        const float left = SpanOf("Earlier").second;
        const float right = IsShown("Later") ? SpanOf("Later").first : SpanOf("Chart/Window").second;
        std::vector<int> slots;
        for (int slot = 0; slot < 30; ++slot) {
            const auto [from, to] = SpanOf("Dot" + std::to_string(slot));
            // One unit of tolerance keeps a slot that just touches an edge from dropping out
            // through rounding.
            if (from > left - 1 && to < right + 1) slots.push_back(slot);
        }
        return slots;
    }

    /// Title, level and sessions.
    std::vector<std::string> Rows() {
        std::vector<std::string> rows;
        for (const auto& row : Shown("GameList")->All<ChartListElement>())
            rows.push_back(row->gameName->text + " " + row->gameLevel->text + " " + row->gameSessionCount->text);
        return rows;
    }

    // Opens the tab and the skill itself, so it can be called again after a new log-in or a
    // restart.
    void ExpectOnePlayOfTilePairs() {
        Visit({"TabProgress"});
        // One game at level 1 is both the highest and the average, 130 + 25 = 155 high. There is
        // no lowest, so the third bar keeps its stub of 5 and an empty label.
        EXPECT_EQ(Card("Memory"), "1 Beginner [1]155 [1]155 []5");
        Visit({"GaugeMemory"});
        EXPECT_EQ(Dots(), (DotHeights{{29, 40}}));
        EXPECT_EQ(TextAt("Dot29/Time"), "Today");
        EXPECT_THAT(Rows(), ElementsAre("Tile Pairs 1 Sessions: 1"));
        ExpectHidden("Chart/EmptyText");
    }
};

TEST_F(ProgressTabTest, ANewcomerHasFiveDashesAndEmptyCharts) {
    SignIn();
    Visit({"TabProgress"});
    Play("expect shown Invitation \n expect hidden Legend");
    for (std::string skill : {"Attention", "Spatial", "Decision", "Memory", "Multitask"}) {
        EXPECT_EQ(Card(skill), "- Not played");
        Visit({"Gauge" + skill});
        EXPECT_THAT(Dots(), IsEmpty());
        EXPECT_THAT(Rows(), IsEmpty());
        ExpectShown("Chart/EmptyText");
        ExpectHidden("EarlierButton");
        // A tap on a slot without plays must not open a bubble.
        Tap("Dot29");
        ExpectHidden("Bubble");
        Visit({"ProgressBackButton"});
    }
}

TEST_F(ProgressTabTest, ARealPlayShowsAndComesBackAfterANewLogIn) {
    SignIn();
    MainGame::instance->StatsOf(1).guide = true;
    Visit({"CategoryMemory", "Game1"});
    Play("until shown PlayButton \n wait 2 \n tap PlayButton \n wait 2 \n tap at 960 540 \n play 0.9 \n wait 3");
    Play("tap MainMenuButton \n until scene main \n wait 3");
    ExpectOnePlayOfTilePairs();

    // Leaves the account and comes back as a guest, after which the same single play must be
    // there, neither lost nor doubled.
    Visit({"TabSettings", "AccountButton", "LogoutButton", "YesButton"});
    Play("until shown GuestButton \n wait 1 \n tap GuestButton \n until scene main \n wait 5");
    ExpectOnePlayOfTilePairs();
}

TEST_F(ProgressTabTest, AnOfflineStartShowsThePlaysAndRedrawsAfterAPause) {
    // The first life of the app ends without a proper exit. The wait after the play gives it time
    // to reach the disk.
    LiveUntilKilled([&] {
        SignIn();
        Play("plays 1 1 1 0 \n wait 3");
    });
    Play("server off \n until scene main \n wait 4");
    // Makes sure that the app really is offline and not updated; otherwise the checks below would
    // prove nothing about an offline start.
    ASSERT_TRUE(Profile::b_Offline && !DatabaseHandler::b_update);
    if (IsShown("OkButton")) Visit({"OkButton"});
    ExpectOnePlayOfTilePairs();

    Play("pause \n date 2027-03-19 08:00 \n resume \n wait 2");
    // Two days pass during the pause, so the play of today moves from slot 29 to 27.
    EXPECT_EQ(Dots(), (DotHeights{{27, 40}}));
}

TEST_F(ProgressTabTest, TheCardAndTheListRankASkillsGames) {
    SignIn();
    PlayThreeMemoryGames();
    Visit({"TabProgress"});
    // The mean of 7, 6 and 4 is 5.67 and shows as 6. The large number is the highest level, not
    // the mean.
    EXPECT_EQ(Card("Memory"), "7 Very good [7]305 [6]280 [4]230");
    Play("expect hidden Invitation \n expect shown Legend");

    Visit({"GaugeMemory"});
    // The order follows the level and not the sessions: three sessions at level 6 stand below one
    // at level 7.
    EXPECT_THAT(Rows(),
                ElementsAre("Faces and Names 7 Sessions: 1", "Farm Watch 6 Sessions: 3", "Tile Pairs 4 Sessions: 2"));
    for (int rank = 0; const auto& row : Shown("GameList")->All<ChartListElement>()) {
        EXPECT_EQ(row->gameBarLevel->color, BasicTool::GetBarColor(int(TarvelComponent::Memory), rank++));
        const auto fill = row->gameBarLevel->object;
        // The fill takes a tenth of its track for each level, so ten times its share is the level
        // in the text.
        EXPECT_NEAR(10 * fill->MeasuredSize().x / fill->Parent()->MeasuredSize().x, std::stof(row->gameLevel->text),
                    0.01);
    }
}

TEST_F(ProgressTabTest, EachViewHasItsSlotsItsScaleAndItsSentence) {
    struct View {
        std::string button;
        DotHeights dots, floatingDots;
        std::string scale, sentence;
    };
    // The rows run in this order on one open chart, and each starts from the state that the row
    // before it left, so they can't be swapped or removed one by one. Sessions and levels are
    // switches: the main dots carry the sessions while these are on, otherwise the levels, and a
    // tap on the last one left on changes nothing. The sentence follows the mean of the main dots:
    // (3 + 1 + 2) / 3 = 2 sessions a day, 3 a week, 6 a month.
    const View views[] = {
        {"GaugeMemory",
         {{25, 120}, {28, 40}, {29, 80}},
         {{25, 240}, {28, 280}, {29, 160}},
         "5 - 10 - ",
         "Every step counts for your memory. How about a memory game?"},
        {"WeeklyButton", {{28, 120}, {29, 120}}, {{28, 240}, {29, 280}}, "5 - 10 - ", "on your way"},
        {"MonthlyButton", {{29, 200}}, {{29, 280}}, "5 6 10 12 ", "doing well"},
        {"SessionsButton", {{29, 140}}, {}, "10 - - - ", "Strong work"},
        {"LevelsButton", {{29, 140}}, {}, "10 - - - ", "Strong work"},
        {"WeeklyButton", {{28, 240}, {29, 280}}, {}, "5 - 10 - ", "Strong work"},
        {"SessionsButton", {{28, 120}, {29, 120}}, {{28, 240}, {29, 280}}, "5 - 10 - ", "on your way"},
        {"LevelsButton", {{28, 400}, {29, 400}}, {}, "- - - 3 ", "on your way"},
        {"SessionsButton", {{28, 400}, {29, 400}}, {}, "- - - 3 ", "on your way"},
    };
    SignIn();
    PlayThreeMemoryGames();
    Visit({"TabProgress"});
    for (const View& view : views) {
        // The index of the row names the view that failed.
        SCOPED_TRACE(&view - views);
        Visit({view.button});
        EXPECT_EQ(Dots(), view.dots);
        EXPECT_EQ(FloatingDots(), view.floatingDots);
        EXPECT_EQ(Scale(), view.scale);
        ExpectText(view.sentence);
    }
}

TEST_F(ProgressTabTest, ASwipeThatBeginsOnTheScaleMovesTheChart) {
    SignIn();
    PlayThreeMemoryGames();
    Visit({"TabProgress", "GaugeMemory"});
    const auto chart = BarGraphPanel::instance->view->content;
    const float newest = chart->at.x;
    // The older days lie to the left, so the finger goes right and the content follows it.
    Swipe(PlaceOf(Shown("Scale/Line/Levels/Value")), PlaceOf(Shown("Dot28")));
    EXPECT_GT(chart->at.x, newest + 100);
}

TEST_F(ProgressTabTest, TheChartsPagesSkipNoDayAndRestOnWholeOnes) {
    SignIn();
    PlayThreeMemoryGames();
    for (const int width : {1920, 1440}) {
        SCOPED_TRACE(width);
        SetSize(width, 1080);
        Visit({"TabProgress", "GaugeMemory"});
        // One past the newest slot, so that the first page has to end at 29. If it begins at 18,
        // the next page must end at 17.
        int oldestSeen = 30;
        for (; IsShown("EarlierButton"); Visit({"EarlierButton"})) {
            EXPECT_EQ(SlotsInSight().back(), oldestSeen - 1);
            oldestSeen = SlotsInSight().front();
        }
        EXPECT_EQ(SlotsInSight().front(), 0);
        // The last page stops at slot 0 and may therefore repeat days that were already seen, but
        // it must not leave a gap.
        EXPECT_GE(SlotsInSight().back(), oldestSeen - 1);

        while (IsShown("LaterButton")) Visit({"LaterButton"});
        const std::vector<int> newest = SlotsInSight();
        EXPECT_EQ(newest.back(), 29);
        const Vec2 yesterday = PlaceOf(Shown("Dot28"));
        // A short pull towards the older days must come to rest on whole slots. The button for
        // later days then covers one of them.
        Swipe(yesterday, yesterday + Vec2(180, 0), 1);
        Wait(2);
        EXPECT_GT(PlaceOf(Shown("Dot28")).x, yesterday.x + 100);
        EXPECT_EQ(SlotsInSight().size(), newest.size() - 1) << "one lies under the button";
        Visit({"ProgressBackButton"});
    }
}

TEST_F(ProgressTabTest, TheThreadRunsFromBeadToBeadOverEmptyDays) {
    SignIn();
    PlayThreeMemoryGames();
    Visit({"TabProgress", "GaugeMemory"});
    // Days 26 and 27 have no plays, so the thread of 25 must reach all the way to 28. Its far end
    // is turned into the coordinates of the next bead and has to lie within half that bead's
    // width.
    const auto line = Shown("Dot25/CurrentDot/Line");
    const auto next = Shown("Dot28/CurrentDot");
    EXPECT_LT(glm::length(next->FromWorld(line->ToWorld({0, line->size.y, 0}))), next->size.x / 2);
    // The newest bead has nothing after it to run to.
    ExpectHidden("Dot29/CurrentDot/Line");
    EXPECT_EQ(TextAt("Dot29/DotScore"), "2");
    // The thread over empty days has another colour than the one between neighbouring days.
    EXPECT_NE(line->Get<Picture>()->color, Shown("Dot28/CurrentDot/Line")->Get<Picture>()->color);

    Visit({"SessionsButton"});
    ExpectHidden("CurrentDot/Line");
}

TEST_F(ProgressTabTest, EachDotCarriesItsNumberAndStandsAtItsHeightOverItsDayClearOfTheOther) {
    SignIn();
    Play("plays 1 1 2 3 \n plays 1 5 5 2 \n plays 1 10 9 1 \n plays 1 9 10 0");
    Visit({"TabProgress", "GaugeMemory"});
    // Dot, sessions and level. The cases cover equal values, neighbouring values in both orders,
    // and the upper end of the scale.
    const std::array<std::string, 3> points[] = {
        {"Dot26", "2", "1"}, {"Dot27", "5", "5"}, {"Dot28", "9", "10"}, {"Dot29", "10", "9"}};
    for (const auto& [dot, sessions, level] : points) {
        EXPECT_EQ(TextAt(dot + "/DotScore"), sessions);
        EXPECT_EQ(TextAt(dot + "/FloatingDot/Score"), level);
        const Vec2 bead = Shown(dot + "/CurrentDot")->at, diamond = Shown(dot + "/FloatingDot")->at;
        // Both stand 40 units high for each session or level, so 9 sessions lie at 360 and level
        // 10 at 400.
        EXPECT_EQ(Vec2(bead.y, diamond.y), 40.0f * Vec2(std::stof(sessions), std::stof(level))) << dot;
        // The two step aside by the same amount in opposite directions. At equal heights, as in
        // Dot27, this alone must keep them more than 59 apart, so each moves by more than 29.5 but
        // less than 36.
        EXPECT_EQ(diamond.x, -bead.x) << dot;
        EXPECT_LT(diamond.x, 36) << dot;
        EXPECT_GT(glm::distance(diamond, bead), 59) << dot;
    }

    Visit({"SessionsButton"});
    // With the sessions off, the levels move over to the main dots.
    for (const auto& [dot, sessions, level] : points) EXPECT_EQ(TextAt(dot + "/DotScore"), level);
    Play("expect hidden SessionsButton/Tick \n expect shown LevelsButton/Tick");
    Visit({"SessionsButton", "LevelsButton"});
    ExpectHidden("FloatingDot");
}

TEST_F(ProgressTabTest, AnOpenChartCountsEachPlayOnItsLocalDayOverMidnightsAndJourneys) {
    struct Case {
        std::string zone, now;
        const char* end;
        int slot;
    };
    // The date is given in UTC and the chart counts local days. In the first case 23:00 is already
    // 08:00 on the 18th at +09:00, while the play ended at 21:00 on the 17th, so it belongs to
    // slot 28. The last two cases lie on the days on which summer time begins and ends, which have
    // 23 and 25 hours.
    const Case cases[] = {
        {"+09:00", "2027-03-17 23:00", "2027-03-17T12:00:00Z", 28},
        {"+09:00", "2027-03-19 00:05", "2027-03-18T23:30:00Z", 29},
        {"-12:00", "2027-04-01 11:59", "2027-04-01T11:58:00Z", 29},
        {"+14:00", "2027-04-01 11:59", "2027-04-01T09:59:00Z", 28},
        {"CET-1CEST,M3.5.0,M10.5.0/3", "2027-03-28 22:01", "2027-03-28T21:59:00Z", 28},
        {"CET-1CEST,M3.5.0,M10.5.0/3", "2027-10-31 23:01", "2027-10-31T22:59:00Z", 28},
    };
    SignIn();
    Visit({"TabProgress", "GaugeMemory"});
    for (const Case& one : cases) {
        // Leaves one play per case. The chart stays open all the while and has to follow the new
        // zone and date by itself.
        DatabaseHandler::instance->ClearDatabase();
        MainGame::instance->SaveGameScore({.gameID = 1, .level = 1, .end = DateTime::Parse(one.end).value()});
        Play("zone " + one.zone + "\n date " + one.now + "\n wait 2");
        EXPECT_EQ(Dots(), (DotHeights{{one.slot, 40}})) << one.zone << " " << one.now;
    }
}

TEST_F(ProgressTabTest, PeriodsReachBackOverTheNewYear) {
    Play("zone +13:00");
    // There it is the 2nd already.
    SignIn("2027-01-01");
    // Saturday, the 1st, the Sunday before, the day before that; the oldest dates of the chart and of the gauge, and
    // one more.
    Play(
        "plays 1 1 1 0 \n plays 1 7 1 1 \n plays 1 2 1 6 \n plays 1 3 1 7 \n plays 1 4 1 29 \n plays 1 5 1 30 \n plays "
        "1 6 1 31");
    Visit({"TabProgress", "GaugeMemory"});
    // The play of 30 days ago still counts and the one of 31 days ago does not, which leaves six
    // of seven. The chart shows one day less, so level 5 appears in no slot.
    EXPECT_THAT(Rows(), ElementsAre("Tile Pairs 7 Sessions: 6"));
    EXPECT_EQ(FloatingDots(), (DotHeights{{0, 160}, {22, 120}, {23, 80}, {28, 280}, {29, 40}}));
    EXPECT_FALSE(CanTap(Shown("Dot0")));
    ExpectShown("EarlierButton");
    for (int i = 0; i < 6; ++i) Swipe({200, 400}, {1200, 400});
    EXPECT_TRUE(CanTap(Shown("Dot0")));
    ExpectHidden("EarlierButton");

    Visit({"WeeklyButton"});
    EXPECT_TRUE(CanTap(Shown("Dot29")));
    // Weeks begin on Sunday: levels 1, 7 and 2 fall into the current one, which shows the best, 7
    // * 40 = 280. Slot 25 also holds the play of 31 days ago, with level 6, as the limit of the
    // list does not apply to the chart.
    EXPECT_EQ(FloatingDots(), (DotHeights{{25, 240}, {28, 120}, {29, 280}}));
    EXPECT_EQ(TextAt("Dot25/Time"), "29 Nov-\n5 Dec");
    Visit({"MonthlyButton"});
    EXPECT_EQ(FloatingDots(), (DotHeights{{28, 240}, {29, 280}}));
    // The monthly view has twelve slots, 18 to 29, here from February to January.
    EXPECT_EQ(TextAt("Dot18/Time"), "Feb");
    ExpectHidden("Dot17");

    // By now the newest play is older than the days that a card looks back.
    Play("date 2027-03-01 12:00");
    Visit({"TabProgress"});
    EXPECT_EQ(Card("Memory"), "- Not played");
}

TEST_F(ProgressTabTest, TheLastGameCountsInItsOwnColourAndIsListedOnce) {
    SignIn();
    Play("plays 27 3 1 0");
    Visit({"TabProgress", "GaugeMultitask"});
    EXPECT_EQ(Rows().size(), 1u);
    EXPECT_EQ(Shown("Dot29/FloatingDot")->Get<Picture>()->color, Color::Hex(0x93BF45));
    EXPECT_EQ(Shown("Level/Diamond")->Get<Picture>()->color, Color::Hex(0x93BF45));
}

TEST_F(ProgressTabTest, TheGameThatAnEditionHidesDoesNotCount) {
    // Set before the sign-in. Level 9 of the hidden game would otherwise change the card, the dots
    // and the list.
    Settings::Set("indian_edition", "true");
    SignIn();
    Play("plays 8 9 1 0 \n plays 1 1 1 0");
    ExpectOnePlayOfTilePairs();
}

TEST_F(ProgressTabTest, ATouchNamesAPointInsideThePanelForAMoment) {
    SignIn();
    PlayThreeMemoryGames();
    // Three games now share level 10 on the same day, and the bubble names just one of them.
    // Together with the two plays of Tile Pairs this makes five sessions.
    Play("plays 24 10 1 0 \n plays 13 10 1 0 \n plays 22 10 1 0");
    Visit({"TabProgress", "GaugeMemory"});
    Tap("Dot28");
    EXPECT_EQ(TextAt("Bubble/Text"), "Sessions: 1\nLevel 7  ·  Faces and Names");

    Tap("Dot29");
    EXPECT_EQ(TextAt("Bubble/Text"), "Sessions: 5\nLevel 10  ·  Faces and Names");
    // The newest slot lies at the right end, where a bubble centred on the dot could leave the
    // panel.
    const Rect panel = Shown("ChartPanel")->WorldBounds();
    const Rect bubble = Shown("Bubble")->WorldBounds();
    EXPECT_TRUE(panel.Contains(bubble.min) && panel.Contains(bubble.max));
    Wait(2.1f);
    ExpectHidden("Bubble");
}

TEST_F(ProgressTabTest, TheEndOfASynchronisationRedrawsTheChart) {
    SignIn();
    Visit({"TabProgress", "GaugeMemory"});
    Play("plays 1 1 1 0");
    // The chart is already open, so it is the end of this routine that must bring the new play in.
    DatabaseHandler::instance->StartRoutine(DatabaseHandler::instance->UpdateComponentScoreData());
    Wait(2);
    EXPECT_EQ(Dots(), (DotHeights{{29, 40}}));

    DatabaseHandler::instance->ClearDatabase();
    DatabaseHandler::instance->StartRoutine(DatabaseHandler::instance->UpdateComponentScoreData_FreshLogin());
    Wait(2);
    EXPECT_EQ(Dots(), DotHeights{});
}

TEST_F(ProgressTabTest, HastyTapsLeaveTheLastChartAskedFor) {
    SignIn();
    PlayThreeMemoryGames();
    // Another skill's play with eight sessions, which would show in the dots and the list if
    // charts got mixed up.
    Play("plays 27 9 8 2");
    Visit({"TabProgress"});
    // Without a pause each tap meets a view that has just begun to change; with 0.6 seconds it
    // comes later in the change. Both rounds end with the weeks of the memory skill.
    for (float pause : {0.0f, 0.6f}) {
        for (const char* button : {"GaugeAttention", "MonthlyButton", "SkillMemory", "DailyButton",
                                   "ProgressBackButton", "GaugeMultitask", "WeeklyButton", "SkillMemory"}) {
            Tap(button);
            Wait(pause);
        }
        Wait(2);
        EXPECT_EQ(Dots(), (DotHeights{{28, 120}, {29, 120}}));
        EXPECT_EQ(FloatingDots(), (DotHeights{{28, 240}, {29, 280}}));
        EXPECT_EQ(Rows().size(), 3u);
        Tap("ProgressBackButton");
    }
}

TEST_F(ProgressTabTest, TheBackKeyTakesOneStepAtATime) {
    SignIn();
    Visit({"TabProgress", "GaugeHelpButton"});
    ExpectText("Very good");
    PressKey(Key::Escape);
    ExpectHidden("GaugeHelp");

    Visit({"GaugeMemory"});
    // From a skill the key leads to the overview, from there to the games, and only then out of
    // the app.
    for (const char* next : {"ProgressOverview", "GamesPanel"}) {
        PressKey(Key::Escape);
        ExpectShown(next);
        ExpectHidden("SkillView");
        EXPECT_FALSE(IsMinimised());
    }
    PressKey(Key::Escape);
    EXPECT_TRUE(IsMinimised());
}

TEST_F(ProgressTabTest, LeavingASkillByATabLeavesNoStepBehind) {
    SignIn();
    for (const char* tab : {"TabSettings", "TabProgress", "TabGames"}) {
        // Ends on the games tab, from which a single press must minimise the app. A step left over
        // from the skill would use up that press.
        Visit({"TabProgress", "GaugeMemory", tab, "TabGames"});
        PressKey(Key::Escape);
        EXPECT_TRUE(IsMinimised()) << tab;
        Resume();
    }
}

TEST_F(ProgressTabTest, TheSentenceFollowsTheDaysAwayAndThenTheAverage) {
    Start("login");
    // Each fifth of the ten levels includes its upper end, so 2 is in the first and 2.01 in the
    // second. From 7 days away the absence decides instead of the average; 6 days are not enough.
    const std::tuple<float, int, const char*> cases[] = {
        {2, 0, "Every step"}, {2.01f, 0, "on your way"}, {8, 6, "Strong"},
        {8.5f, 0, "Superb"},  {9, 7, "a week"},          {9, 31, "a month"},
    };
    for (auto [average, days, words] : cases)
        EXPECT_THAT(BasicTool::GetCurrentDescriptionText(0, average, days), testing::HasSubstr(words));
}

class ProgressFitTest : public ProgressTabTest, public testing::WithParamInterface<const char*> {};

TEST_P(ProgressFitTest, BothViewsFitAtFourByThree) {
    // The language is chosen before the sign-in, so that the screens are built with it.
    SetSystemLanguage(GetParam());
    SetSize(1440, 1080);
    SignIn();
    auto look = [&](std::initializer_list<std::string> buttons) {
        for (const std::string& button : buttons) {
            Visit({button});
            ExpectFits();
        }
    };
    look({"TabProgress", "GaugeHelpButton", "CloseHelpButton", "GaugeAttention"});
    EXPECT_FALSE(Shown("MonthlyButton")->WorldBounds().Overlaps(Shown("SessionsButton")->WorldBounds()));

    // Gives every game a play at level 10, so that the lists are as long as they get.
    for (int game : MainGame::gameID) Play("plays " + std::to_string(game) + " 10 1 0");
    look({"TabProgress", "GaugeMemory", "WeeklyButton", "MonthlyButton"});
    for (const char* skill : {"SkillAttention", "SkillSpatial", "SkillDecision", "SkillMemory", "SkillMultitask"}) {
        look({skill});
        for (const auto& label : Shown("SkillView")->All<Label>()) EXPECT_FALSE(label->Overflows()) << label->text;
    }

    const auto description = Shown("Description")->Get<Label>();
    for (int skill = 0; skill < 5; ++skill) {
        // One average from each fifth, so all five sentences of a skill are measured.
        for (float average : {1.0f, 3.0f, 5.0f, 7.0f, 9.0f}) {
            description->text = BasicTool::GetCurrentDescriptionText(skill, average, 0);
            EXPECT_FALSE(description->Overflows()) << description->text;
            // find_first_of looks for either character, so neither a colon nor a 1 may be left in
            // the sentence.
            EXPECT_EQ(description->text.find_first_of(":1"), std::string::npos) << description->text;
        }
    }
}

// The language becomes part of the test's name, where only letters, digits and underscores are
// allowed.
INSTANTIATE_TEST_SUITE_P(Languages, ProgressFitTest,
                         testing::Values("en", "de", "th", "hu", "es", "tr", "ja", "ko", "zh_CN", "zh_TW"),
                         [](const auto& one) { return std::string(one.param); });

}  // namespace
