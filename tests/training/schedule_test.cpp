/*
 * Plays programmes of one to three short days and checks the schedule, the score sums and the turn
 * of the day. Begin signs in, puts up the days and starts the run; PlayGame and LeaveBy then take
 * it from game to game, and the date command moves the clock across midnight. The stored row holds
 * the running sum of the day until it closes, when its average is kept and the sums go back to
 * zero. Scores are chosen so that a wrong rounding, a lost replay or a sum carried over would
 * change the average.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/scenes.h"
#include "engine/storage/settings.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "shell/kit/palette.h"
#include "shell/menu/games/game_info.h"
#include "tests/gameframework/bare_game.h"
#include "tests/training/hub_fixture.h"
#include "training/training_tracker.h"
#include "training/widgets/training_progress_bar.h"

namespace {

class ScheduleTest : public HubFixture {
protected:
    static constexpr const char* TWO_DAYS_OF_TWO = "[[1,0],[5,0]],[[1,0],[5,0]]";

    // The server goes away after the sign-in but before the assessment, so with online set to
    // false neither the assessment nor the run reaches it. The days must be in place before the
    // tab opens.
    void Begin(const std::string& days = TWO_DAYS_OF_TWO, bool online = true) {
        SignIn();
        OfferMemory(days);
        if (!online) server.GoAway();
        Play("assessed 0");
        OpenHub();
        StartMemory();
    }

    // Fits days that consist of game 1 and then game 5, since a locked game wouldn't start.
    void PlayDay(int first, int second, const std::string& exit = "ContinueButton") {
        PlayGame(1, first);
        LeaveBy(exit);
        PlayGame(5, second);
        LeaveBy(exit);
    }

    void ExpectDayIsOver() { Play("expect shown PopUp_TrainingSessionComplete \n tap OkButton \n wait 0.5"); }
};

// The parameter is the button by which each score panel is left.
class TwoDaysTest : public ScheduleTest, public testing::WithParamInterface<const char*> {};
// The parameter is the id of the game that is played.
class ProgrammeGameTest : public ScheduleTest, public testing::WithParamInterface<int> {};

}  // namespace

TEST_P(TwoDaysTest, EachDayKeepsItsAverageAndTheLastLeadsToTheClosingAssessment) {
    Begin(TWO_DAYS_OF_TWO, false);
    // Made offline, the run has a provisional id of six digits without a zero.
    EXPECT_THAT(std::to_string(Row().a_id), testing::MatchesRegex("[1-9]{6}"));
    PlayDay(40, 61, GetParam());
    EXPECT_EQ(Signs(), "Tick Tick");
    ExpectDayIsOver();
    // 40 and 61 average 50.5, and the fraction is dropped.
    EXPECT_EQ(Row().BrainScores()[0], 50);
    EXPECT_EQ(Row().CompletedDays, 1);
    // Closing the day clears both sums, so the next day starts from nothing.
    EXPECT_EQ(Row().AccumBrainScoreOfToday + Row().TotalSessionsOfToday, 0);
    EXPECT_EQ(Row().uploadStatus, 0);
    EXPECT_EQ(TextAt("RunningMemory/Outline/Description/Text"), "Keep more in mind and recall it faster.");
    EXPECT_EQ(TextAt("RunningMemory/Outline/Progress/Pill/Text"), "1/2");
    Enter("RunningMemory");
    ExpectDayIsOver();

    Play("date 2027-03-18 00:01");
    OpenHub();
    Enter("RunningMemory");
    EXPECT_EQ(Signs(), "Play Lock");
    PlayDay(80, 60, GetParam());
    EXPECT_EQ(Row().BrainScores()[0], 50);
    EXPECT_EQ(Row().BrainScores()[1], 70);
    // The mean of the two days, 50 and 70. The run stays in progress although all its days are
    // done, because the closing assessment is still to come.
    EXPECT_EQ(Row().CompletedAvgBrainScore, 60);
    EXPECT_EQ(Row().status, Training_Status::IN_PROGRESS);
    Play("expect text You have finished “Memory (Relaxed)” \n tap OkButton \n wait 0.5 \n expect shown AfterProgramme");
    // Opening the tab again must lead back to the closing assessment, so a user who left it can
    // still take it.
    OpenHub();
    Enter("RunningMemory");
    ExpectShown("AfterProgramme");
}

INSTANTIATE_TEST_SUITE_P(LeftBy, TwoDaysTest, testing::Values("ContinueButton", "MainMenuButton"));

TEST_P(ProgrammeGameTest, ItIsPlayedFromTheScheduleWithoutAHeadbandAndTicked) {
    const std::string id = std::to_string(GetParam());
    // The second game is one that isn't among the parameters, so no day holds the same game twice.
    Begin("[[" + id + ",0],[7,0]]");
    // Ids begin at 1, the list of scenes at index 0.
    const std::string scene = GameInfo::instance->gameScenes.at(GetParam() - 1);
    Play("tap TrainingGame_" + id + " \n until scene " + scene + " \n play 0.9 \n wait 1");
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Tick Play");
}

INSTANTIATE_TEST_SUITE_P(Game, ProgrammeGameTest, testing::Values(2, 3, 4, 5, 6, 8, 11, 12, 13, 14, 16, 24, 25),
                         testing::PrintToStringParamName());

// The zone is eight hours ahead, so local midnight falls at 16:00 on the test's clock. At 15:58
// the day must still be over, and at 16:00 the next one opens.
TEST_F(ScheduleTest, ANewDayBeginsAtLocalMidnightWithFreshSumsEvenIfTheLastWasNeverClosed) {
    Begin();
    Play("zone +08:00");
    PlayGame(1, 10);
    LeaveBy("ContinueButton");
    PlayGame(5, 10);
    // As after a restart of the app: nobody has told the hub of the game.
    TrainingTracker::ForgetUser();
    Play("wait 0.1 \n scene main \n wait 1 \n date 2027-03-17 15:58");
    OpenHub();
    Enter("RunningMemory");
    ExpectDayIsOver();

    Play("date 2027-03-17 16:00 \n wait 0.5");
    Enter("RunningMemory");
    PlayGame(1, 90);
    // The two scores of 10 belong to the first day. If its sums had been carried over, this would
    // be far below 90.
    EXPECT_EQ(Row().BrainScores()[1], 90);
}

TEST_F(ScheduleTest, WhatWaitsForTomorrowOpensAtMidnightWithoutATap) {
    Begin("[[1,0]],[[1,0]],[[1,0]]");
    PlayGame(1);
    LeaveBy("ContinueButton");
    ExpectShown("PopUp_TrainingSessionComplete");
    // The message about tomorrow goes away by itself once tomorrow has come.
    Play("date 2027-03-18 00:00 \n wait 0.5 \n expect hidden PopUp_TrainingSessionComplete");

    Enter("RunningMemory");
    PlayGame(1);
    // The result stays open overnight.
    Play("date 2027-03-19 00:00");
    LeaveBy("ContinueButton");
    // Midnight passed while the result was open, so there is nothing left to wait for and the
    // third day is ready to play.
    ExpectHidden("PopUp_TrainingSessionComplete");
    EXPECT_EQ(Signs(), "Play");

    PlayGame(1);
    // The programme is over, and that news does not age.
    Play("date 2027-03-20 00:00");
    LeaveBy("ContinueButton");
    ExpectShown("PopUp_TrainingComplete");
    Play("date 2027-03-21 00:00 \n wait 0.5 \n expect shown PopUp_TrainingComplete");
}

// The game was played on the 17th. With the clock put back to the 16th the day still counts as
// over, but on the 15th the date lies two days ahead and no longer locks anything.
TEST_F(ScheduleTest, AGameUnderAClockSetAheadClosesNoMoreThanTheDayAfter) {
    Begin("[[1,0]],[[1,0]]");
    PlayGame(1);
    LeaveBy("ContinueButton");
    ExpectDayIsOver();
    Play("date 2027-03-16 12:00 \n wait 0.5");
    Enter("RunningMemory");
    ExpectDayIsOver();
    Play("date 2027-03-15 12:00 \n wait 0.5");
    Enter("RunningMemory");
    EXPECT_EQ(Signs(), "Play");
}

// One game done is the whole first day but only half of the second. If the count survived the
// night, game 1 would be ticked without having been played.
TEST_F(ScheduleTest, ALongerDayDoesNotOpenWithTheGamesOfTheShorterOneDone) {
    Begin("[[1,0]],[[1,0],[5,0]]");
    PlayGame(1);
    LeaveBy("ContinueButton");
    ExpectDayIsOver();
    Enter("RunningMemory");
    ExpectDayIsOver();
    Play("date 2027-03-18 12:00 \n wait 0.5");
    Enter("RunningMemory");
    EXPECT_EQ(Signs(), "Play Lock");
}

TEST_F(ScheduleTest, NorDoesItWhenTheAppWasClosedOnTheShorterOnesLastScorePanel) {
    Begin("[[1,0]],[[1,0],[5,0]]");
    PlayGame(1);
    // The score panel hasn't been left, so the hub never got to close the day. It has to be closed
    // from the stored row at the next start.
    TrainingTracker::ForgetUser();
    Play("wait 0.1 \n scene main \n wait 1 \n date 2027-03-18 12:00");
    OpenHub();
    Enter("RunningMemory");
    EXPECT_EQ(Signs(), "Play Lock");
}

TEST_F(ScheduleTest, TheCardKeepsCountOfTheDayAndOffersTheScoreOnlyIfThereIsOne) {
    Begin();
    ExpectText("This day's games: 0 of 2");
    // No game has been scored yet, so the score bubble stays invisible.
    EXPECT_EQ(Hub()->progressBar->dialogue->alpha, 0);
    PlayGame(1, 40);
    LeaveBy("ContinueButton");
    Play("wait 2 \n expect text This day's games: 1 of 2 \n expect shown Indicator/Today");

    PlayGame(5, 61);
    // Taps the button directly instead of using LeaveBy, which would wait until the closing
    // message is up as well. The score has to be seen before that.
    Play("tap ContinueButton \n until shown Schedule \n wait 1");
    EXPECT_EQ(Hub()->progressBar->dialogue->alpha, 1);
    EXPECT_EQ(Hub()->avgBrainScoreText->text, "50");
    UntilShown("PopUp_TrainingSessionComplete");
    EXPECT_EQ(TextAt("DaysDone"), "1 of 2 days done");
}

TEST_F(ScheduleTest, FourOfADaysGamesAreInSightAndTheNextIsAlwaysOneOfThem) {
    Begin("[[1,0],[2,0],[3,0],[5,0],[6,0]]");
    const std::string inSight[] = {"1235", "1235", "2356", "2356", "2356"};
    for (int done = 0; done < 5; ++done) {
        // Sets the count by hand and redraws, which spares playing the games. With 2 done, game 3
        // is next and the view moves on from 1235 to 2356, where it stays to the end.
        TrainingTracker::currentActiveTrainingRecord->CompletedSessionsOfToday = done;
        Hub()->ContinueTrainingProgramme(7);
        Wait(0.5f);
        const Rect window = Shown("Carousel")->WorldBounds();
        std::string seen;
        for (char game : std::string("12356")) {
            const Rect card = Shown(std::string("TrainingGame_") + game)->WorldBounds();
            // Both corners must lie inside, so a card that is cut off doesn't count as seen.
            if (window.Contains(card.min) && window.Contains(card.max)) seen += game;
        }
        EXPECT_EQ(seen, inSight[done]) << done;
    }
}

TEST_F(ScheduleTest, AReplayOfAPassedGameCountsInTheDaysAverageAloneAndAfterTheDaysLastNotEvenThere) {
    const auto replay = [&](int brainScore) {
        Play("tap RestartButton \n until hidden ContinueButton");
        EndLevel(brainScore);
    };
    Settings::Set("training_brain_score", "50");
    Begin();
    PlayGame(1, 60);
    replay(70);
    replay(20);
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Tick Play");
    EXPECT_EQ(Row().CompletedSessionsOfToday, 1);
    // 60, 70 and 20 average 50. The replays count in the sum, while the number of games done stays
    // at 1.
    EXPECT_EQ(Row().BrainScores()[0], 50);

    PlayGame(5, 90);
    replay(10);
    LeaveBy("ContinueButton");
    ExpectDayIsOver();
    EXPECT_EQ(Row().CompletedDays, 1);
    // 60, 70, 20 and 90 make 240, or 60 for four plays. The replay with 10 would have pulled it
    // down to 50.
    EXPECT_EQ(Row().BrainScores()[0], 60);
    // Nor may that late replay open the sums of the next day.
    EXPECT_EQ(Row().BrainScores()[1] + Row().TotalSessionsOfToday, 0);
}

// 49 falls short and 50 is enough, so the limit itself passes. Both plays enter the average of
// 49.5, kept as 49.
TEST_F(ScheduleTest, AGameBelowTheBrainScoreAskedForCountsInTheAverageButStaysNext) {
    Settings::Set("training_brain_score", "50");
    Begin();
    PlayGame(1, 49);
    ExpectText("Brain score needed: 50");
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Play Lock");
    PlayGame(1, 50);
    ExpectText("Done");
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Tick Play");
    EXPECT_EQ(Row().TotalSessionsOfToday, 2);
    EXPECT_EQ(Row().BrainScores()[0], 49);
}

TEST_F(ScheduleTest, OnlyTheNextGameStartsAndAtItsLevelBelowTheUsersOwn) {
    SignIn();
    OfferMemory("[[1,2],[5,2]]");
    MainGame::instance->StatsOf(BareGame::ID).level = 5;
    Play("assessed 0");
    OpenHub();
    StartMemory();
    // Both entries of the day ask for 2, yet only game 5 shows Level 3. The number on a card is
    // one above that in the programme.
    EXPECT_EQ(TextAt("TrainingGame_1/Lines/Facts/Level"), "Level 1");
    EXPECT_EQ(TextAt("TrainingGame_5/Lines/Facts/Level"), "Level 3");
    EXPECT_EQ(TextAt("TrainingGame_5/Skills"), "Attention Memory ");
    Play("tap TrainingGame_5 \n wait 0.5 \n expect shown PopUp_GameLocked \n key Escape \n wait 0.5");

    PlayGame(1);
    LeaveBy("ContinueButton");
    // It would be that of the next play.
    ExpectHidden("TrainingGame_1/Lines/Facts/Level");
    EXPECT_EQ(Shown("TrainingGame_1/Status/Ring")->Get<Picture>()->fillAmount, 1);
    EXPECT_EQ(Shown("TrainingGame_5/Status/Ring")->Get<Picture>()->fillAmount, 0);
    Play("tap TrainingGame_1 \n wait 0.5 \n expect shown PopUp_GameComplete \n tap OkButton \n wait 0.5");
    PlayGame(5);
    // The game must start at the level that its card has promised.
    EXPECT_EQ(Game::startlevel, 3);
}

TEST_F(ScheduleTest, AGameThatIsQuitOrRunsOutOfTimeLeadsBackWithNothingDone) {
    Begin();
    Play("tap TrainingGame_1 \n until scene tilvane \n wait 6 \n tap PauseButton \n wait 0.5");
    // Quitting leaves the game next in line, without a tick and without news of a timeout.
    LeaveBy("QuitButton");
    EXPECT_EQ(Signs(), "Play Lock");
    ExpectHidden("Popup_TimeOut");

    // Sets the flag for a game that ran out of time. The schedule must tell the user and still
    // count nothing.
    Game::b_timeout = true;
    Play("tap TrainingGame_1 \n until shown Popup_TimeOut 10 \n wait 0.5 \n tap OkButton \n wait 0.5");
    EXPECT_EQ(Signs(), "Play Lock");
    EXPECT_EQ(Row().TotalSessionsOfToday, 0);
    EXPECT_FALSE(TrainingTracker::instance->trainingOnGoing);
}

TEST_F(ScheduleTest, AGameThatRunsOutOfTimeWithTheLevelsPointsIsDone) {
    Begin("[[8,0],[7,0]]");
    Play("tap TrainingGame_8 \n until scene cardovel");
    const Ref<Game> game = Scenes::Find<Game>();
    // Plays on until the points for the next level are reached, so that the end of the clock finds
    // a passed level.
    do {
        Play("play 1 10");
    } while (game->levelScore < static_cast<float>(game->lvlUpScore));
    // Moves the start of the game back by its full length, which ends it at once instead of after
    // a long wait.
    game->c_startTime -= Game::GAMEOVER_TIME;
    Play("until shown ContinueButton \n wait 1");
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Tick Play");
}

TEST_F(ScheduleTest, AReplayThatRunsOutOfTimeAfterTheDaysEndIsNoNewsOnTheNext) {
    Begin("[[1,0]],[[1,0],[5,0]]");
    PlayGame(1);
    // Set after the game has been passed, so it belongs to the replay. The day is over by then,
    // and the flag must not come up as news after the first game of the next day.
    Game::b_timeout = true;
    LeaveBy("RestartButton");
    ExpectDayIsOver();
    Play("date 2027-03-18 12:00 \n wait 0.5");
    Enter("RunningMemory");
    PlayGame(1);
    LeaveBy("ContinueButton");
    ExpectHidden("Popup_TimeOut");
}

TEST_F(ScheduleTest, AGameIsRefusedWithoutTheHeadbandThatIsAskedForOrWithoutAScene) {
    Settings::Set("training_needs_headband", "true");
    Begin();
    Play("tap TrainingGame_1 \n wait 0.5 \n expect shown PopUp_NoPulvexBand \n tap OkButton \n wait 0.5");
    // Lifts the demand for the headband, so the second refusal can only come from the scene that
    // doesn't exist.
    Hub()->dontRequirePulvexBand = true;
    GameInfo::instance->gameScenes[0] = "nowhere";
    Play("tap TrainingGame_1 \n wait 0.5 \n expect scene main \n expect shown OkButton");
    // A refused game must not leave the tracker believing that one is running.
    EXPECT_FALSE(TrainingTracker::instance->trainingOnGoing);
}

TEST_F(ScheduleTest, ARunThatIsCancelledWhileItsUpdateIsUnderWayIsNotMarkedAsSent) {
    Begin();
    Play("server latency 1");
    // The server refuses to delete the run, so the cancel keeps waiting. With the delay of a
    // second, the update is still under way when the user cancels.
    server.Script(RUNS_PATH + ("/" + std::to_string(Row().a_id)), {.status = 500});
    const Ref<TrainingTracker> tracker = TrainingTracker::instance;
    tracker->StartRoutine(tracker->UpdateTrainingDB());
    Play("tap CancelTrainingButton \n wait 0.4 \n tap YesButton \n wait 5");
    EXPECT_EQ(server.Count("/api/updateMyTrainingRecords"), 1);
    // The update succeeds after the cancel was marked. If its answer set the row to sent, the
    // cancel would be forgotten and the run would come back.
    EXPECT_EQ(Row().uploadStatus, -1);
}

TEST_F(ScheduleTest, TheBarShowsPastDaysByBandAndItsLastSliceTheRunningScore) {
    SignIn();
    TrainingRecord run{.a_id = 4, .CompletedDays = 5, .trainingProgramme = 7, .uploadStatus = 1};
    // The scores lie on both sides of the limits: 25 and 26 differ in colour, and so do 75 and 76.
    run.SetBrainScores({25, 26, 75, 76, 98});
    run.AccumBrainScoreOfToday = 60;
    run.TotalSessionsOfToday = 3;
    DatabaseHandler::instance->UpdateTrainingRecord(run);
    OpenHub();
    Enter("RunningMemory");

    std::vector<Color> shown;
    for (const auto& slice : Hub()->progressBar->sliceArray) {
        if (slice->object->IsShown()) shown.push_back(slice->color);
    }
    // The last slice doesn't show the band of 98, the fifth day's score, but that of the running
    // score of 53, which shares its colour with 75.
    EXPECT_EQ(shown,
              (std::vector{Palette::TextLight, Palette::BaseLight, Palette::Base, Palette::BaseDark, Palette::Base}));
    Push("DayBar");
    // Today's 60 points in 3 games make 20. With the five days' 300 that is 320 over 6, or 53
    // without the fraction.
    EXPECT_EQ(TextAt("AvgBrainScore"), "53");
}

TEST_F(ScheduleTest, TheTestAidsSkipAGameAndADay) {
    Settings::Set("test_aids", "true");
    Begin();
    Play("tap TrainingGame_1 \n until scene tilvane \n wait 1");
    LeaveBy("SkipButton(Clone)");
    EXPECT_EQ(Signs(), "Tick Play");
    // It takes three taps on the hidden button to skip the day.
    for (int tap = 0; tap < 3; ++tap) Push("SkipTrainingHiddenButton");
    ExpectDayIsOver();
    EXPECT_EQ(Row().BrainScores()[0], 50);

    Enter("ViewAllTrainingProgrammes");
    // The device and the server are cleared by separate buttons, so both are tapped and both are
    // checked.
    Play("tap ClearRuns \n tap ClearServerRuns \n wait 1");
    EXPECT_TRUE(Rows().empty());
    EXPECT_TRUE(RunsOnServer().empty());
}
