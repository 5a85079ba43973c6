/*
 * Plays the same programme on two devices and checks that both the server and this device end up
 * with what the other one did. The other device works on the fixture's server directly, while this
 * one goes through the user interface and hears of changes when the app resumes, the tab opens, a
 * game ends or time passes. Both sides are reduced to lists of Standing, so that one comparison
 * covers days, games and closure. The parameterised test crosses five events with three ways of
 * using this device, and the others look at single moments, such as an open question or a running
 * game.
 */
#include "tests/training/other_device.h"

#include "records/database_handler.h"
#include "tests/training/hub_fixture.h"

namespace {

using testing::ElementsAre;

/// A run's day, its games of that day and whether it is closed.
using Standing = std::tuple<int, int, bool>;

/// The programme on this device while another one goes on with it, begins it or ends it.
class OtherDeviceTest : public HubFixture {
protected:
    // Seven days of game 1 and then game 5, each pair being a game and its level. Train(7, 2)
    // therefore stands for a programme with its last day fully played.
    static constexpr const char* SEVEN_DAYS =
        "[[1,0],[5,0]],[[1,0],[5,0]],[[1,0],[5,0]],[[1,0],[5,0]],[[1,0],[5,0]],[[1,0],[5,0]],[[1,0],[5,0]]";

    // The list has to be offered before the tab opens for the first time, and StartMemory needs
    // the assessment that is made here.
    void SetUp() override {
        SignIn();
        OfferMemory(SEVEN_DAYS);
        Play("assessed 0");
        OpenHub();
    }

    void PlayNext(int game) {
        PlayGame(game);
        LeaveBy("ContinueButton");
    }
    void CancelRun() { Play("tap CancelTrainingButton \n wait 0.4 \n tap YesButton \n wait 1"); }
    // The three seconds leave room for the exchange with the server that the return sets off.
    void ComeBackToTheApp() {
        Pause();
        Resume();
        Wait(3);
    }

    // Keeps the server's order and builds the same tuples as OnDevice, so the two lists can be
    // compared directly.
    std::vector<Standing> OnServer() {
        std::vector<Standing> runs;
        for (const Json& run : other.Runs())
            runs.emplace_back(run["completedDays"].AsInt(), run["completedSessionsToday"].AsInt(),
                              run["status"].AsString() == "COMPLETED");
        return runs;
    }
    static std::vector<Standing> OnDevice() {
        std::vector<Standing> runs;
        for (const TrainingRecord& run : Rows())
            runs.emplace_back(run.CompletedDays, run.CompletedSessionsOfToday,
                              run.status == Training_Status::COMPLETED);
        return runs;
    }

    OtherDevice other{server};
};

// The event is a plain function pointer. Lambdas without captures convert to it, which lets the
// table below be constexpr.
struct Meanwhile {
    const char* name;
    void (*happens)(OtherDevice&);
};
constexpr Meanwhile ON_THE_OTHER_DEVICE[] = {
    {"FiveDaysAreDone", [](OtherDevice& other) { other.Train(5, 1); }},
    {"AllDaysAreDone", [](OtherDevice& other) { other.Train(7, 2); }},
    {"ItIsCancelled", [](OtherDevice& other) { other.Cancel(); }},
    {"ItIsClosed",
     [](OtherDevice& other) {
         // Close copies the counts of the run, so the days must be trained first. The closed run
         // then stands at 7 days and 2 games.
         other.Train(7, 2);
         other.Close();
     }},
    {"ItIsBegunAnew",
     [](OtherDevice& other) {
         // The new run stands at no days and no games, although this device has already played a
         // game of the old one. That game must not turn up in the new run.
         other.Cancel();
         other.Begin(7, "2027-03-16");
     }},
};

/// What this device does with the run as it knows it.
enum class Here { PlaysOn, PlaysOffline, CancelsOffline };

class FurtherRunTest : public OtherDeviceTest, public testing::WithParamInterface<std::tuple<Meanwhile, Here>> {};

// HERE follows the order of the enum Here, whose value is its index. The first case of all is
// called FiveDaysAreDoneWhilePlayingOn.
std::string NameOfCase(const testing::TestParamInfo<std::tuple<Meanwhile, Here>>& tested) {
    constexpr const char* HERE[] = {"WhilePlayingOn", "WhilePlayingOffline", "WhileCancellingOffline"};
    return std::string(std::get<0>(tested.param).name) + HERE[static_cast<int>(std::get<1>(tested.param))];
}

}  // namespace

// This device has game 1 of the first day behind it when the other one steps in. Whatever it does
// afterwards or did offline must leave no trace in the outcome.
TEST_P(FurtherRunTest, WhatHappenedOnTheOtherDeviceStands) {
    const auto& [meanwhile, here] = GetParam();
    StartMemory();
    PlayNext(1);
    if (here != Here::PlaysOn) server.GoAway();
    if (here == Here::PlaysOffline) PlayNext(5);
    if (here == Here::CancelsOffline) CancelRun();
    meanwhile.happens(other);
    // Taken before this device reaches the server again, so it holds the other device's doing and
    // not a merged state.
    const std::vector<Standing> there = OnServer();

    server.ComeBack();
    // With the server in reach the next finished game has to bring the news. After an offline
    // spell it is the return to the app.
    if (here == Here::PlaysOn) {
        PlayNext(5);
    } else {
        ComeBackToTheApp();
    }
    EXPECT_EQ(OnServer(), there);
    EXPECT_EQ(OnDevice(), there);
}

INSTANTIATE_TEST_SUITE_P(Elsewhere, FurtherRunTest,
                         testing::Combine(testing::ValuesIn(ON_THE_OTHER_DEVICE),
                                          testing::Values(Here::PlaysOn, Here::PlaysOffline, Here::CancelsOffline)),
                         NameOfCase);

TEST_F(OtherDeviceTest, WhoComesBackToTheAppSeesTodayInTheScheduleAndTheLists) {
    StartMemory();
    other.Train(3);
    ComeBackToTheApp();
    Play("expect shown Schedule \n expect text 3 of 7 days \n tap CancelTrainingButton \n wait 0.4");
    // The question was asked about an earlier day.
    other.Train(1);
    // The other device has moved on to day 4, so the question that was left open must be gone and
    // the schedule redrawn.
    ComeBackToTheApp();
    Play("expect hidden PopUp_CancelTraining \n expect text 4 of 7 days \n tap HubBackButton \n wait 0.4");
    other.Train(1, 1);
    ComeBackToTheApp();
    ExpectText("5/7");
    other.Cancel();
    ComeBackToTheApp();
    ExpectShown("ProgrammeList");
}

// The app isn't paused here. First the tab is opened again, then the clock jumps to the evening
// while the schedule stays on show, and both must bring the other device's days.
TEST_F(OtherDeviceTest, WithoutAnyPauseTheTabFollowsTooAsItIsOpenedAndWhileItStaysOpen) {
    StartMemory();
    Push("TabGames");
    other.Train(3);
    OpenHub();
    Wait(2);
    ExpectText("3/7");
    Enter("RunningMemory");
    other.Train(1);
    Play("date 2027-03-17 20:00 \n wait 2 \n expect shown Schedule \n expect text 4 of 7 days");
}

TEST_F(OtherDeviceTest, TheNetworkMayComeBackSecondsAfterTheUser) {
    StartMemory();
    // The server is still away during the three seconds after the return, so a single attempt at
    // that moment would fail. The new days must arrive within the five seconds that follow its
    // comeback.
    server.GoAway();
    other.Train(3);
    ComeBackToTheApp();
    server.ComeBack();
    Wait(5);
    ExpectText("3 of 7 days");
}

TEST_F(OtherDeviceTest, AProgrammeThatHasBeenStartedThereIsNotStartedASecondTime) {
    Enter("ProgrammeMemory");
    // The start page was opened before this run existed and still offers its button. The tap must
    // end in a message and lead to the run from there, with one run on the server.
    other.Begin(7, "2027-03-17");
    ComeBackToTheApp();
    Push("StartProgrammeButton");
    Play("expect shown PopUp_Ok \n tap OkButton \n wait 0.4 \n expect shown RunningMemory");
    EXPECT_THAT(OnServer(), ElementsAre(Standing(0, 0, false)));
    EXPECT_EQ(OnDevice(), OnServer());
}

TEST_F(OtherDeviceTest, ATrainingGameGoesOnWhileTheAppCatchesUpAndTheNextDayFollowsIt) {
    StartMemory();
    PlayNext(1);
    StartGame(5);
    // The other device overtakes the day while game 5 is running. Ending that game must not add a
    // fourth day, and the next day opens with 0 of 2 games.
    other.Train(3);
    ComeBackToTheApp();
    Tap("ResumeButton");
    EndLevel();
    LeaveBy("ContinueButton");
    ExpectHidden("PopUp_TrainingSessionComplete");
    Play("expect text 3 of 7 days \n expect text This day's games: 0 of 2");
}

TEST_F(OtherDeviceTest, TheLastGameEndsNoProgrammeThatWasClosedAndBegunAnewThereMeanwhile) {
    StartMemory();
    Play("trained 6");
    Enter("RunningMemory");
    PlayNext(1);
    StartGame(5);
    // The run whose last game is being played here gets closed there, and a new one has a full day
    // behind it. The end of the game must report that day and not a finished programme.
    other.Close();
    other.Begin(7, "2027-03-17");
    other.Train(1, 2);
    EndLevel();
    LeaveBy("ContinueButton");
    Play("expect shown PopUp_TrainingSessionComplete \n expect text 1 of 7 days");
}

TEST_F(OtherDeviceTest, ACancelledRunThatHasGoneOnThereReplacesTheOneBegunAnewHere) {
    StartMemory();
    server.GoAway();
    CancelRun();
    StartMemory();
    // The cancel hasn't reached the server, so this still trains the old run. With 5 days and 1
    // game it wins over both the cancel and the new run made here.
    other.Train(5, 1);
    server.ComeBack();
    ComeBackToTheApp();
    EXPECT_THAT(OnServer(), ElementsAre(Standing(5, 1, false)));
    EXPECT_EQ(OnDevice(), OnServer());
    ExpectText("5 of 7 days");
}

TEST_F(OtherDeviceTest, TheClosingAssessmentIsNoLongerOfferedOnceItHasBeenTakenThere) {
    StartMemory();
    Play("trained 7");
    Enter("RunningMemory");
    ExpectShown("BeginAssessmentButton");
    other.Close();
    ComeBackToTheApp();
    ExpectShown("ProgrammeList");
}

TEST_F(OtherDeviceTest, AProgrammeThatIsClosedOnBothIsClosedOnce) {
    StartMemory();
    Play("trained 7");
    Enter("RunningMemory");
    Push("BeginAssessmentButton");
    Push("AgeAdultButton");
    server.GoAway();
    other.Close();
    EndAssessment({7, 3, 6, 17, 8, 5, 4});
    // For the moment the device keeps two rows. Once the server is back, one closed run of 7 days
    // and 2 games must be left on both sides.
    EXPECT_EQ(OnDevice().size(), 2u);
    server.ComeBack();
    ComeBackToTheApp();
    EXPECT_THAT(OnServer(), ElementsAre(Standing(7, 2, true)));
    EXPECT_EQ(OnDevice(), OnServer());
}

// The schedule asks for level 0 of game 5, yet its card must show the level that was opened
// elsewhere.
TEST_F(OtherDeviceTest, ALevelThatHasBeenOpenedThereIsOpenHere) {
    other.OpenLevel(5, 4);
    ComeBackToTheApp();
    StartMemory();
    EXPECT_EQ(TextAt("TrainingGame_5/Lines/Facts/Level"), "Level 4");
}
