/*
 * Follows a programme from the assessment through its start to its cancel, mostly by tapping
 * through the training tab. Each check compares up to three places: what the screen shows, the run
 * stored on the device and the runs on the server. The stored uploadStatus ties them together: the
 * tests expect 1 once the server has the run and -1 while a cancel still waits to be sent. Server
 * failures, delays and absences are set up before the tap they are meant to hit, so their order
 * within a test matters.
 */
#include <set>

#include "engine/controls/button.h"
#include "engine/core/chance.h"
#include "gameframework/helpers/constants.h"
#include "records/database_handler.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_info.h"
#include "tests/support/logged.h"
#include "tests/training/hub_fixture.h"
#include "training/training.h"
#include "training/training_tracker.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_capsule.h"

namespace {

using ProgrammeStartTest = HubFixture;

}  // namespace

// Walks the whole way once: no back button or assessment at first, then the start page, the
// assessment it asks for, the schedule and one game. The run must point to the assessment just
// taken.
TEST_F(ProgrammeStartTest, ANewcomerIsAssessedStartsAndPlaysTheFirstGame) {
    SignIn();
    OpenHub();
    Play("expect hidden HubBackButton \n expect hidden LatestAssessmentButton");
    Enter("ProgrammeMemory");
    Play("expect text 28 days \n expect text 5 games a day");
    for (const char* button : {"StartProgrammeButton", "BeginAssessmentButton", "AgeAdultButton"}) Push(button);
    ExpectHidden("TabBar");
    EndAssessment({7, 3, 6, 17, 8, 5, 4});
    Play(
        "tap ResultStartButton \n until shown Schedule \n wait 0.5 \n expect text 0 of 28 days \n expect shown TabBar");
    for (const std::string game : {"1", "5", "6"})
        EXPECT_EQ(TextAt("TrainingGame_" + game + "/Lines/Facts/Level"), "Level 1");
    EXPECT_EQ(Row().trainingProgramme, 7);
    EXPECT_EQ(Row().status, Training_Status::STARTED);
    EXPECT_EQ(Row().uploadStatus, 1);
    EXPECT_EQ(Row().startAssessment, DatabaseHandler::instance->QueryAssessmentRecord().at(0).assessmentID);

    Play("tap TrainingGame_1 \n until scene tilvane \n play 0.9 \n wait 1");
    LeaveBy("ContinueButton");
    ExpectText("Memory (Relaxed)");
    // A passed game opens the next one and leaves the third locked.
    EXPECT_EQ(Signs(), "Tick Play Lock");
    EXPECT_TRUE(Shown("TrainingGame_5")->Get<TrainingCapsule>()->isSelected);
    EXPECT_EQ(RunsOnServer().at(0)["completedSessionsToday"].AsInt(), 1);
    EXPECT_EQ(Row().uploadStatus, 1);
}

// Programmes whose title is no skill's name are passed over. For the others each day needs at
// least one game that trains the skill.
TEST_F(ProgrammeStartTest, EachDayOfAProgrammeThatIsNamedAfterASkillTrainsIt) {
    SignIn();
    OpenHub();
    std::set<std::string> named;
    for (const TrainingProgramme& programme : Hub()->trainingProgrammeList) {
        const std::string title = ProgrammeFamily{programme.FamilyTitle()}.PlainTitle();
        for (int skill = 0; skill < Constants::BEHAVIOUR_SCORE_COUNT; ++skill) {
            if (title != Localized(LookOf(static_cast<TarvelComponent>(skill)).key)) continue;
            named.insert(title);
            const auto trainsIt = [skill](const GameSession& game) {
                // Game ids begin at 1 and the flags at index 0. The shift comes before the &, so
                // flags of binary 100 give 1 for skill 2 and 0 for skills 0 and 1.
                return GameInfo::instance->gameComponentFlags.at(game.gameID - 1) >> skill & 1;
            };
            for (const Sessions& day : programme.sessions)
                EXPECT_TRUE(std::ranges::any_of(day.gameSessions, trainsIt)) << programme.name;
        }
    }
    // Without this the test would also pass if no title matched and nothing had been checked.
    EXPECT_EQ(named.size(), 4u);
}

TEST_F(ProgrammeStartTest, ProgrammesThatTheLogInWentWithoutComeOnceTheTabIsOpenedAgain) {
    // The refusal holds until Mend, so waiting on the open tab brings nothing. Leaving and opening
    // the tab is what asks for the list again.
    server.Script(Profile::API_QUERYTRAININGPROGRAMMES, {.status = 500});
    SignIn();
    OpenHub();
    Wait(3);
    ExpectHidden("ProgrammeMemory");
    server.Mend();
    Push("TabGames");
    OpenHub();
    UntilShown("ProgrammeMemory");
    Enter("ProgrammeMemory");
    ExpectText("28 days");
}

TEST_F(ProgrammeStartTest, AnAssessmentOf26DaysStartsTheChosenIntensityAtOnceAndOnlyOnce) {
    SignIn();
    Play("assessed 26");
    OpenHub();
    Enter("ProgrammeMemory");
    Play("tap IntensiveButton \n server latency 0.5");
    // The place is kept from before the first tap, because the button may be gone by the later
    // ones. The delay of half a second holds the start open while all three arrive, and one run
    // must come of it.
    const Vec2 start = PlaceOf(Shown("StartProgrammeButton"));
    for (int tap = 0; tap < 3; ++tap) {
        Press(start);
        Release();
    }
    Play("until shown Schedule \n wait 3 \n expect text Memory (Intensive) \n expect text 0 of 56");
    EXPECT_EQ(Row().uploadStatus, 1);
    EXPECT_EQ(RunsOnServer().size(), 1u);

    Push("HubBackButton");
    Enter("ViewAllTrainingProgrammes");
    Enter("ProgrammeMemory");
    Play("expect shown PopUp_Ok \n tap OkButton \n wait 0.4");
    // The intensity picked for another family is not carried over.
    Enter("ProgrammeSpatial");
    Play("tap StartProgrammeButton \n until text Spatial skill (Relaxed)");
}

// On 17 March an assessment of 27 days dates from 18 February. It no longer allows a start, but a
// new one is refused until 28 days have passed.
TEST_F(ProgrammeStartTest, AnAssessmentOf27DaysIsTooOldForAStartAndTooYoungForAnother) {
    SignIn();
    Play("assessed 27");
    OpenHub();
    Enter("ProgrammeMemory");
    Push("StartProgrammeButton");
    Play("expect shown PopUp_AssessmentExpired \n tap OkButton \n wait 0.4 \n expect shown BeforeProgramme");
    EXPECT_TRUE(Rows().empty());

    Push("HubBackButton");
    const auto expectRefusal = [&] {
        Enter("AssessmentCapsule");
        Play("expect shown PopUp_HasAnAssessment \n tap OkButton \n wait 0.4");
    };
    // Two taps change nothing and the third lets the assessment through. The way is open once:
    // after going back, the refusal is there again.
    Play("tap BypassArea \n tap BypassArea");
    expectRefusal();
    Tap("BypassArea");
    Enter("AssessmentCapsule");
    ExpectShown("BeforeRecommendation");
    Push("HubBackButton");
    expectRefusal();

    // It was taken on 18 February, a few seconds after noon.
    Play("date 2027-03-18 12:00");
    // At noon sharp the 28 days still lack a few seconds, so it is refused. One minute later it
    // opens.
    Enter("AssessmentCapsule");
    // The first day that is open from its beginning.
    Play("expect text from 19 Mar 2027 \n tap OkButton \n wait 0.4");
    Play("date 2027-03-18 12:01");
    Enter("AssessmentCapsule");
    ExpectShown("BeforeRecommendation");
}

TEST_F(ProgrammeStartTest, ProgrammesThatCannotBePlayedAreSkippedAndMissingIntensitiesDisabled) {
    // One day and 56 more make 57, each with a single game.
    std::string longest = "[[1,0]]";
    for (int day = 1; day < 57; ++day) longest += ",[[1,0]]";
    SignIn();
    Offer(R"({"id":1,"name":"Focus-Relaxed","sessions":[[[99,0]]]},
             {"id":2,"name":"Spatial-Relaxed","sessions":[[[1,0]],[]]},
             {"id":"3","name":"Executive-Relaxed","sessions":[[[1,0]]]}, 17,
             {"id":4,"name":"CrossTraining-Relaxed","sessions":[[1,0]]},
             {"id":5,"name":"Sample-Relaxed","sessions":[[[1,0]]]},
             {"id":8,"name":"Memory-Moderate","sessions":[[[1,0]]]},
             {"id":7,"name":"Memory-Relaxed","sessions":[)" +
          longest + "]}");
    Play("assessed 0");
    OpenHub();
    // Of eight entries six are turned down, among them the 57 days of Memory-Relaxed, whose button
    // is disabled below. A bad entry must not take the good ones with it.
    EXPECT_EQ(Logged("can't be used"), 6);
    EXPECT_EQ(Hub()->trainingListInfiniteScroll->buttons.size(), 2u);

    Enter("ProgrammeMemory");
    EXPECT_FALSE(Shown("RelaxedButton")->Get<Button>()->interactable);
    EXPECT_FALSE(Shown("IntensiveButton")->Get<Button>()->interactable);
    // Moderate is the one intensity left for this family, so the start takes it without a choice.
    Play("tap StartProgrammeButton \n until text Memory (Moderate)");
}

TEST_F(ProgrammeStartTest, AProvisionalIdThatIsTakenIsDrawnAgain) {
    SignIn();
    Play("assessed 0");
    OpenHub();
    // Without the server the device draws the id of a run itself.
    server.GoAway();
    for (const char* family : {"ProgrammeMemory", "ProgrammeSpatial"}) {
        Enter(family);
        // The same seed before both starts makes the second draw begin with the number the first
        // run already has. Two stored rows prove that it was drawn again and that the first run
        // wasn't overwritten.
        Chance::Seed(5);
        Play("tap StartProgrammeButton \n until shown Schedule \n wait 0.5 \n tap HubBackButton \n wait 0.4");
        Enter("ViewAllTrainingProgrammes");
    }
    EXPECT_EQ(Rows().size(), 2u);
}

TEST_F(ProgrammeStartTest, LeavingTheTabCutsOffNeitherTheStartUpNorAStartNorACancel) {
    SignIn();
    server.GoAway();
    Play("assessed 0");
    server.ComeBack();
    // The tab is left after 0.2 seconds, while answers take 0.5, so the exchange is still under
    // way. What it fetches or sends must be there when the tab opens again.
    Play("server latency 0.5 \n tap TabTraining \n wait 0.2 \n expect hidden Carousel \n key Escape \n wait 0.2");
    OpenHub();
    ExpectShown("LatestAssessmentButton");

    Enter("ProgrammeMemory");
    Play("tap StartProgrammeButton \n tap TabGames \n wait 3");
    // The stored id equals the server's, so the answer was taken in although the tab had been
    // left.
    EXPECT_EQ(Row().a_id, RunsOnServer().at(0)["id"].AsInt());
    OpenHub();
    Enter("RunningMemory");
    Push("CancelTrainingButton");
    // The same for a cancel: both sides must be empty although the user is on another tab when the
    // answer comes.
    Play("tap YesButton \n wait 0.3 \n tap TabTraining \n tap TabProgress \n wait 3");
    EXPECT_TRUE(Rows().empty());
    EXPECT_TRUE(RunsOnServer().empty());
}

TEST_F(ProgrammeStartTest, ARunCancelledOfflineMakesWayForANewOne) {
    SignIn();
    Play("assessed 0");
    OpenHub();
    StartMemory();
    Play("trained 3 \n expect text 3/28");
    server.GoAway();
    Enter("RunningMemory");
    Play("expect text 3 of 28 \n tap CancelTrainingButton \n wait 0.4 \n tap NoButton \n wait 0.4");
    // Answering no must leave the run as it was.
    EXPECT_TRUE(Row().IsRunning());
    Play("tap CancelTrainingButton \n wait 0.4 \n tap YesButton \n wait 2");
    // The row stays, marked as a cancel still to be sent, and must not stand in the way of a new
    // start of the same programme.
    EXPECT_EQ(Row().uploadStatus, -1);
    StartMemory();
    ExpectText("0 of 28");

    server.ComeBack();
    PlayGame(1);
    LeaveBy("ContinueButton");
    EXPECT_EQ(Signs(), "Tick Play Lock");
    PlayGame(5);
    // The old run with its 3 days is gone from the server, and the new one has taken over the
    // server's id. Both games count, including the one played first after the server came back.
    ASSERT_EQ(RunsOnServer().size(), 1u);
    EXPECT_EQ(RunsOnServer()[0]["id"].AsInt(), Row().a_id);
    EXPECT_EQ(RunsOnServer()[0]["completedDays"].AsInt(), 0);
    EXPECT_EQ(RunsOnServer()[0]["completedSessionsToday"].AsInt(), 2);
}

TEST_F(ProgrammeStartTest, ACancelThatTheServerRefusesIsSentAgainAndTheRunStaysAway) {
    SignIn();
    Play("assessed 0");
    OpenHub();
    StartMemory();
    // Refuses once, so the cancel fails now and can succeed when it is sent again.
    server.Script(RUNS_PATH, {.status = 500, .times = 1});
    Play("tap CancelTrainingButton \n wait 0.4 \n tap YesButton \n wait 2");
    EXPECT_EQ(Row().uploadStatus, -1);

    // Loading the main scene anew gives the waiting cancel its next chance. Meanwhile the tab must
    // show the list and not the cancelled run.
    Play("scene main \n wait 1");
    OpenHub();
    ExpectShown("ProgrammeList");
    EXPECT_TRUE(Rows().empty());
    EXPECT_TRUE(RunsOnServer().empty());
}

TEST_F(ProgrammeStartTest, TheNextUserSeesNothingOfTheLastOnesTraining) {
    SignIn();
    Play("assessed 0");
    OpenHub();
    StartMemory();
    // Leaves a completed task behind, so that there is something the log-out has to clear. It is
    // checked again after the next log-in.
    Training::instance->SetStatusID(0);
    Training::instance->CompleteTrainingTask();
    Profile::instance->LogOut(Profile::UserFiles::Clear);
    Play("until shown LoginButton \n wait 0.5");
    EXPECT_FALSE(TrainingTracker::currentActiveTrainingRecord);

    LogIn();
    Wait(2);
    OpenHub();
    Play("expect shown ProgrammeList \n expect hidden HubBackButton \n expect hidden LatestAssessmentButton");
    EXPECT_FALSE(Training::instance->trainingStatus[0].completed[0]->m_Data);
    // Ann is 28, and is not asked for her age.
    Enter("AssessmentCapsule");
    Play("tap BeginAssessmentButton \n wait 0.4 \n expect hidden AgeMenu \n expect shown AdultIntro");
}

TEST_F(ProgrammeStartTest, RunsThatArriveFromTheServerLateAreShownWhenTheTabOpensNext) {
    SignIn();
    OpenHub();
    Tap("TabGames");
    // Written straight into the database while another tab is open, so the hub isn't told. It must
    // read the runs afresh as it opens.
    DatabaseHandler::instance->UpdateTrainingRecord({.a_id = 4, .CompletedDays = 2, .trainingProgramme = 7});
    OpenHub();
    Play("expect shown RunningMemory \n expect text 2/28");
}

TEST_F(ProgrammeStartTest, TheListSettlesOnACapsuleAfterAnyFling) {
    SignIn();
    OpenHub();
    // The list opens with this capsule in the centre, so its height is the mark that the others
    // must settle on.
    const float middle = PlaceOf(Shown("AssessmentCapsule")).y;
    // A slow drag, a fast fling and one back to the top. After each the capsule must be selected
    // and stand within half a unit of the centre.
    for (const auto& [swipe, centred] : {std::pair("swipe 960 800 960 590 2", "ProgrammeCrossTraining"),
                                         std::pair("swipe 960 900 960 150 0.1", "ProgrammeExecutive"),
                                         std::pair("swipe 960 150 960 900 0.1", "AssessmentCapsule")}) {
        Play(swipe);
        Wait(3);
        EXPECT_TRUE(Shown(centred)->Get<TrainingCapsule>()->isSelected) << swipe;
        EXPECT_NEAR(PlaceOf(Shown(centred)).y, middle, 0.5) << swipe;
    }
}
