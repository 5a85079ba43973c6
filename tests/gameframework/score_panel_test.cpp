/*
 * Checks the score panel after real plays and with scores fed to it directly, and then the
 * animated points that appear during play. The comparison with earlier bests is read as one line
 * by FirstStatistic, so that value, arrow, percentage and colour are checked together. The
 * training tests go through FinishTrainingGame and then look at the flags of TrainingTracker.
 * ScoreAnimationTest needs no game and builds its points on an empty screen.
 */
#include "gameframework/score/score_panel.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/scenes.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/score/change_mark.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/score/score_animation.h"
#include "gameframework/traffic/small_points.h"
#include "records/database_handler.h"
#include "shell/menu/menu_panels.h"
#include "tests/gameframework/panel_fixture.h"
#include "tests/shell/shell_fixture.h"
#include "training/training_tracker.h"

class ScorePanelTest : public PanelFixture {
protected:
    static Ref<ScorePanel> ThePanel() { return Scenes::Find<ScorePanel>(); }

    /// The first statistic as it is read: "50% up 25% better".
    static std::string FirstStatistic() {
        const std::string& value = ThePanel()->stat1Value->text;
        const Ref<ChangeMark> change = ThePanel()->stat1Change;
        // Without a comparison only the value is returned, so a bare "40%" in the cases below also
        // states that no mark is shown.
        if (!change->object->IsActive()) return value;
        return value + (change->arrow->image == IconImage("up") ? " up " : " down ") + change->text->text +
               (change->Get<Picture>()->color == Palette::Right ? " better" : " worse");
    }

    // Plays the bare game to a passed level as part of a training. The flag is set before the
    // scene opens, and PassCountdown follows without a tap on PlayButton, as a training game skips
    // the intro. The tracker may have been there already, so one is added only if it is missing.
    Ref<TrainingTracker> FinishTrainingGame() {
        if (!TrainingTracker::instance) Scenes::Current()->AddChild("Tracker")->Add<TrainingTracker>();
        TrainingTracker::instance->trainingOnGoing = true;
        OpenScene("bare");
        PassCountdown();
        FinishLevel(true);
        return TrainingTracker::instance;
    }
};

TEST_F(ScorePanelTest, ShowsThePlayAndComparesItWithTheBestBeforeIt) {
    DatabaseHandler::instance->UpdateHighestStatistic(BareGame::ID, 2, "PlatoraAccuracy", 80, false);
    BeginPlay(2);
    EXPECT_FALSE(ScorePanel::b_on);
    FinishLevel(true);

    EXPECT_TRUE(ScorePanel::b_on);
    EXPECT_EQ(TextOf("Facts/Level"), "Level 2");
    EXPECT_EQ(ThePanel()->GetCurrentLevel(), 2);
    EXPECT_EQ(ThePanel()->GetCurrentGameID(), BareGame::ID);
    EXPECT_EQ(TextOf("Result/Page/Score"), std::to_string(TheGame()->sessionScore));
    EXPECT_EQ(TextOf("Component1/Caption") + TextOf("Component1/Value"), "Attention0");
    EXPECT_EQ(TextOf("Component2/Caption") + TextOf("Component2/Value"), "Memory100");
    EXPECT_EQ(TextOf("GameGauge/Dial/Value"), "100");
    // 100 against the stored best of 80 is 20 / 80 = 25% more.
    EXPECT_EQ(FirstStatistic(), "100% up 25% better");

    Play("tap MainMenuButton \n until scene main 1");
    EXPECT_FALSE(ScorePanel::b_on);
}

TEST_F(ScorePanelTest, MarksAChangeAsBetterOrWorse) {
    struct Case {
        std::optional<int> best;
        bool lowerIsBetter;
        float value;
        const char* shown;
    };
    // The change is reckoned from the value without its fraction, but the shown value is rounded.
    // 4.6 reads 5% and counts as 4 against 3, hence up 33%; 79.6 reads 80% and counts as 79, which
    // equals the best and gets no mark. A best of 0 allows no percentage, a missing best no
    // comparison, and -1 stands for a play without a value, shown as a dash.
    const Case cases[] = {
        {40, false, 30, "30% down 25% worse"},
        {40, true, 30, "30% down 25% better"},
        {40, true, 50, "50% up 25% worse"},
        {3, false, 4.6f, "5% up 33% better"},
        {79, false, 79.6f, "80%"},
        {40, false, 40, "40%"},
        {0, false, 7, "7%"},
        {{}, false, 7, "7%"},
        {{}, false, -1, "-"},
        {40, true, -1, "-"},
    };
    OpenIntro(1);
    int level = 0;
    for (const Case& one : cases) {
        // Each case gets a level of its own, so that the best stored for one cannot affect the
        // next.
        ++level;
        if (one.best)
            DatabaseHandler::instance->UpdateHighestStatistic(BareGame::ID, level, "PlatoraAccuracy", *one.best,
                                                              one.lowerIsBetter);
        ThePanel()->UpdateScore(level, false, 60, one.value, 0);
        EXPECT_EQ(FirstStatistic(), one.shown) << "case " << level;
    }
}

TEST_F(ScorePanelTest, NoRecordIsMadeOfAStatisticOfWhichLessIsBetterOrChanceDecides) {
    constexpr int SAFE_CROSSING = 3;
    constexpr int GEM_CATCHER = 25;
    OpenIntro(1);
    for (const auto& [game, first, second] : {std::tuple(SAFE_CROSSING, "UsefulSwitches", "AverageWaitTime"),
                                              {GEM_CATCHER, "ItemsCollected", "AsteroidsAvoided"}}) {
        SCOPED_TRACE(game);
        // Both statistics get a best of 40, so a missing mark on the second comes from the panel's
        // choice and not from a missing record.
        for (const char* name : {first, second})
            DatabaseHandler::instance->UpdateHighestStatistic(game, 1, name, 40, false);
        ThePanel()->SetGameID(game);
        ThePanel()->UpdateScore(1, false, 60, 50, 50);
        EXPECT_TRUE(ThePanel()->stat1Change->object->IsActive());
        EXPECT_FALSE(ThePanel()->stat2Change->object->IsActive());

        // The intro has to follow the same rule as the panel and leave out the second record.
        const auto intro = Scenes::Find<IntroGame>();
        intro->SetGameTitle(game);
        intro->UpdateAverageScore();
        ExpectShown("Record/Statistic1");
        ExpectHidden("Record/Statistic2");
    }
}

TEST_F(ScorePanelTest, RestartReplaysThePassedLevelAndNoOtherButtonCanFollow) {
    BeginPlay(2);
    FinishLevel(true);
    Tap("RestartButton");
    // The panel is still there right after the tap, and a second button must not start another way
    // out.
    EXPECT_FALSE(CanTap(Shown("MainMenuButton")));
    Wait(1);
    ExpectHidden("Intro");
    PassCountdown();
    EXPECT_EQ(Game::level, 2);
}

TEST_F(ScorePanelTest, InATrainingContinueWaitsForTheRecordAndReturnsToIt) {
    auto tracker = FinishTrainingGame();
    // Cleared only after the level has ended, so that the test decides when the record counts as
    // confirmed and the button may appear.
    TrainingTracker::gameCompleteBoolConfirmed = false;
    Play("wait 0.1 \n expect hidden ContinueButton");
    TrainingTracker::gameCompleteBoolConfirmed = true;
    Play("wait 0.1 \n tap ContinueButton");
    UntilScene("main", 1);
    EXPECT_FALSE(tracker->trainingOnGoing);
    EXPECT_EQ(MenuPanels::startingPanel, MenuPanels::TRAINING_TAB);
}

TEST_F(ScorePanelTest, TheMenuButtonEndsATrainingGame) {
    auto tracker = FinishTrainingGame();
    Play("tap MainMenuButton \n until scene main 1");
    EXPECT_FALSE(tracker->trainingOnGoing);
    // Leaving by the menu must not count the game as completed for the training.
    EXPECT_FALSE(tracker->gameComplete);
}

using ScoreAnimationTest = ShellFixture;

TEST_F(ScoreAnimationTest, EndsASecondAfterTheLastTextAndGoesBackToItsPlace) {
    Ref<ScoreAnimation> points;
    Open([&](const AppScreen& built) {
        Ref<Object> text = AddLabel(built.content, "Points", "", {}, {})->object;
        text->Add<OpacityGroup>();
        points = text->Add<ScoreAnimation>();
    });
    points->UpdateText("+70");
    Wait(0.5f);
    // Comes half a second into the first text and starts the time afresh. After 0.9 more seconds,
    // 1.4 since the first text, the animation still runs; at 1.1 since the second it has ended.
    points->UpdateText("+140");
    Wait(0.9f);
    EXPECT_FALSE(points->b_Done);
    EXPECT_NEAR(points->object->at.y, 42, 1);
    EXPECT_NEAR(points->object->scale.x, 1.2f, 0.05f);

    Wait(0.2f);
    EXPECT_TRUE(points->b_Done);
    EXPECT_EQ(points->object->at, Vec2(0));
    EXPECT_EQ(points->object->scale, Vec3(1));
}

TEST_F(ScoreAnimationTest, FloatingPointsStayInsideTheirParentWhileTheyGrow) {
    Ref<FloatingPoints> points;
    Open([&](const AppScreen& built) { points = AddFloatingPoints(built.content); });
    const Rect room = points->object->Parent()->WorldBounds();
    // Two opposite corners push the text against all four edges of its parent.
    for (const Vec2& corner : {room.min, room.max}) {
        points->Show(-1250, Vec3(corner, 0), {"First try +50"});
        for (int frame = 0; frame < 29; ++frame) {
            RunFrames();
            const Rect bounds = points->object->WorldBounds();
            EXPECT_TRUE(room.Contains(bounds.min) && room.Contains(bounds.max)) << frame;
        }
        // Shows that the text really had grown while its bounds were checked; a small one would
        // prove little.
        EXPECT_GT(points->object->scale.x, 1.2f);
    }
}

TEST_F(ScoreAnimationTest, SmallPointsReplaceOnlyThoseThatTheyWouldCover) {
    Ref<SmallPoints> points;
    Open([&](const AppScreen& built) { points = AddSmallPoints(built.content); });
    // Show takes a world position, so places given in the points' own coordinates are converted
    // first.
    const auto show = [&](int amount, Vec2 place) {
        return points->Show(amount, points->object->ToWorld(Vec3(place, 0)))->Get<Label>();
    };
    const Ref<Label> first = show(50, {-400, 0});
    Wait(0.2f);
    show(50, {400, 0});
    EXPECT_LT(first->object->at.x, 0);
    // Only 30 units from the first text at -400, so it takes over that label, and first now reads
    // the new amount. The one at 400 was 800 away and left it alone.
    show(-5, {-370, 0});
    EXPECT_EQ(first->text, "-5");
}
