/*
 * Plays assessments through the training hub and checks what comes of them: the scores and the
 * recommendation on the result view, the closing of a finished training run, what is stored on the
 * device and what reaches the server. Most tests sign in, open the hub, choose an age and then
 * hand in the exam results with `EndAssessment` instead of playing the exams. Those about closing
 * a run begin with `TrainFor`, which leaves a finished run that still waits for its last
 * assessment.
 */
#include "assessment/result/assessment_result.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "gameframework/score/change_mark.h"
#include "records/database_handler.h"
#include "records/rows/completed_training_record.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"
#include "tests/training/hub_fixture.h"
#include "training/widgets/infinite_scroll_training.h"
#include "training/widgets/training_capsule.h"

namespace {

class AssessmentOutcomeTest : public HubFixture {
protected:
    /// Attention 65, memory 75, spatial 60, decision 40.
    static constexpr std::array<int, 7> SLOTS = {10, 3, 6, 12, 8, 5, 4};

    void BeginAdult() {
        Push("BeginAssessmentButton");
        Push("AgeAdultButton");
    }

    // The earlier assessment has to exist before the programme is started. Without one the start
    // button leads into an assessment instead, as the test with the programme that need not be
    // started shows.
    void TrainFor(int days) {
        SignIn();
        Play("assessed 20");
        OpenHub();
        StartMemory();
        Play("trained " + std::to_string(days));
    }

    // Goes attention, memory, spatial, decision. Each score is followed by a space, the last one
    // too, and so the expected texts end in one: "65 75 60 40 ".
    static std::string Scores(Ref<AssessmentResult> view) {
        std::string scores;
        for (const auto& label : view->cognitiveMeterScore) scores += label->text + " ";
        return scores;
    }
    static std::vector<AssessmentRecord> Stored() { return DatabaseHandler::instance->QueryAssessmentRecord(); }
};

// The parameter tells whether the server can be reached while the closing assessment is made.
class ClosingAssessmentTest : public AssessmentOutcomeTest, public testing::WithParamInterface<bool> {};
// The parameter is the system language.
class HubLayoutTest : public AssessmentOutcomeTest, public testing::WithParamInterface<const char*> {};

}  // namespace

// In {40, 40, 70, 90} attention and memory share the lowest score and attention, the first, wins;
// among the three sixties it is memory. A lowest spatial score, the 30 here, leads to
// cross-training and not to a spatial family.
TEST(AssessmentScores, TheWeakestComponentChoosesTheFamilyAndOfEqualOnesTheFirst) {
    EXPECT_EQ(RecommendedFamily({40, 40, 70, 90}), "Focus");
    EXPECT_EQ(RecommendedFamily({80, 60, 60, 60}), "Memory");
    EXPECT_EQ(RecommendedFamily({50, 50, 30, 50}), "CrossTraining");
}

TEST_F(AssessmentOutcomeTest, TheRecommendedFamilyIsCentredAlsoAfterAChangeOfLanguage) {
    SignIn();
    // The hub has been open once before the language changes, so the second opening has to cope
    // with a list that was already built in the other language.
    OpenHub();
    Tap("TabGames");
    TextHandler::instance->SetLanguage(Language::DE);
    OpenHub();
    Enter("AssessmentCapsule");
    BeginAdult();
    EndAssessment(SLOTS);
    EXPECT_EQ(Scores(Hub()->assessmentResult), "65 75 60 40 ");
    // 1 is the state of a record that the server has taken. A refused one stays at 0, as the next
    // test shows.
    EXPECT_EQ(Stored().at(0).uploadStatus, 1);
    Play("expect hidden ResultStartButton \n expect hidden ResultDoneButton \n tap ResultChooseButton \n wait 0.5");
    // Of 65, 75, 60 and 40 the decision score is the lowest, hence this family.
    EXPECT_TRUE(Shown("ProgrammeExecutive")->Get<TrainingCapsule>()->isSelected);
    EXPECT_TRUE(CanTap(Shown("ProgrammeExecutive")));
    EXPECT_THAT(TextAt("ProgrammeExecutive/Outline/ProgrammeTitle"),
                testing::Not(testing::HasSubstr("Decision making")));
}

TEST_F(AssessmentOutcomeTest, ASessionThatEndsMeanwhileLogsOutOnlyOnceTheResultHasBeenSeen) {
    SignIn();
    OpenHub();
    Enter("AssessmentCapsule");
    BeginAdult();
    // From here on the server refuses both the notices and the upload of the assessment. The
    // request sent by hand below brings the first refusal while the assessment is still going on,
    // the upload the second one at its end.
    for (const std::string& api : {Profile::API_GETACTIVENOTICES, Profile::API_ASSESSMENTRECORD})
        server.Script(api, {.status = 401});
    Profile::instance->Send(ApiCall(Profile::API_GETACTIVENOTICES));
    Wait(1);
    ExpectHidden("ForceLogoutPopUp");
    EndAssessment(SLOTS);
    EXPECT_EQ(Stored().at(0).uploadStatus, 0);
    ExpectHidden("ForceLogoutPopUp");
    // Only leaving the result lets the log-out come up; both checks before it would fail if either
    // refusal did so at once.
    Push("ResultChooseButton");
    UntilShown("ForceLogoutPopUp");
}

TEST_F(AssessmentOutcomeTest, TheLatestViewShowsTheNewestRecordByItsTypeWithEqualPinsFannedOut) {
    SignIn();
    // Each triple adds the first number divided by the second, times the third: 2 / 4 * 100 is 50.
    // The spatial pair gives 37.5 + 25 = 62.5, which is shown as 63, and the decision triple gives
    // 0.
    const std::string half = "[[2,4,100]]";
    DatabaseHandler::instance->UpdateAssessmentRecord({.assessmentID = 50,
                                                       .assessmentDate = "\"2027-03-15T20:00:00Z\"",
                                                       .assessmentType = "\"TARVEL_02\"",
                                                       .uploadStatus = 1,
                                                       .memoryComponentJson = half,
                                                       .attentionComponentJson = half,
                                                       .spatialComponentJson = "[[3,4,50],[2,4,50]]",
                                                       .decisionFlexibilityComponentJson = "[[0,4,100]]"});
    // A further assessment is stored after the one above, yet the one above must be shown: the
    // view goes by the date and not by the order of storing. At +08:00 its 20:00 on the 15th is
    // already 4:00 on the 16th.
    Play("assessed 5 \n zone +08:00");
    OpenHub();
    Play("tap LatestAssessmentButton \n wait 6 \n expect text 16 / 3 / 2027 \n expect text 5 to 12 years");
    const Ref<AssessmentResult> view = Hub()->latestAssessmentRes;
    EXPECT_EQ(Scores(view), "50 50 63 0 ");
    // The meter is filled from the rounded score, not from 62.5.
    EXPECT_FLOAT_EQ(view->cognitiveMeter[2]->fillAmount, 0.63f);
    // 50 and 63 fall into different colour steps, the third and the fourth.
    EXPECT_EQ(view->cognitiveMeter[1]->color, view->cognitiveScoreColor[2]);
    EXPECT_EQ(view->cognitiveMeter[2]->color, view->cognitiveScoreColor[3]);
    const auto& pins = view->preAssessmentScaleSliders;
    EXPECT_EQ(pins[2]->value, 63);
    // Attention and memory both stand at 50, so the second pin is raised by 15. The spatial pin at
    // 63 is far enough away to stay at the height of the first.
    EXPECT_EQ(pins[1]->object->at.y - pins[0]->object->at.y, 15);
    EXPECT_EQ(pins[2]->object->at.y, pins[0]->object->at.y);
    Play("tap CloseLatestButton \n expect shown ProgrammeList");
}

TEST_F(AssessmentOutcomeTest, OneFromAFutureThatAClockMadeUpNeitherBarsANewOneNorOutdoesIt) {
    SignIn();
    // The first assessment is made with the clock a year ahead, and then the clock is put right,
    // which leaves a record dated in the future.
    Play("date 2028-03-17 12:00 \n assessed 0 \n date 2027-03-17 12:00");
    OpenHub();
    ExpectShown("LatestAssessmentButton");
    Enter("AssessmentCapsule");
    BeginAdult();
    // Only the last slot counts here: its 4 makes the decision score 40 and leaves the other three
    // at 0. The scores below therefore tell this assessment from the one in the future.
    EndAssessment({0, 0, 0, 0, 0, 0, 4});
    Play("tap ResultChooseButton \n wait 0.5 \n tap LatestAssessmentButton \n wait 0.5 \n expect text 17 / 3 / 2027");
    EXPECT_EQ(Scores(Hub()->latestAssessmentRes), "0 0 0 40 ");
    Play("key Escape \n wait 0.5");
    // The one just made is of today and does bar another, which the one from the future did not.
    Enter("AssessmentCapsule");
    ExpectShown("PopUp_HasAnAssessment");
}

TEST_F(AssessmentOutcomeTest, NoPinHidesAnother) {
    SignIn();
    Play("assessed 0");
    OpenHub();
    Push("LatestAssessmentButton");
    const Ref<AssessmentResult> view = Hub()->latestAssessmentRes;
    // All pins at the upper end, all at the lower end, and four close together with two equal ones
    // among them.
    for (AssessmentScores scores : {AssessmentScores{100, 100, 100, 100}, {0, 0, 0, 0}, {63, 60, 60, 58}}) {
        view->ShowScores(scores);
        Wait(6);
        std::vector<Rect> heads;
        for (const auto& pin : view->preAssessmentScaleSliders) {
            const Rect head = pin->handle->Find("Point")->WorldBounds();
            // Each head is held against those before it, so each pair is compared once. A failure
            // prints the first score, which differs in the three cases: 100, 0 or 63.
            for (const Rect& other : heads) EXPECT_FALSE(head.Overlaps(other)) << scores[0];
            heads.push_back(head);
        }
    }
}

TEST_P(ClosingAssessmentTest, ItComparesClosesTheRunAndLeavesItOnceOnTheServer) {
    const bool online = GetParam();
    TrainFor(28);
    // The server goes away only after the run is there, so offline it is the closing that has to
    // wait for a later upload.
    if (!online) server.GoAway();
    Enter("RunningMemory");
    // A step back from the age menu must not turn it into an ordinary assessment.
    Push("BeginAssessmentButton");
    Push("HubBackButton");
    BeginAdult();
    // The id is taken while the run is still open, because closing it writes a new row in place of
    // this one.
    const std::string deletedRun = "/api/updateMyTrainingRecords/" + std::to_string(Row().a_id);
    server.ForgetReceived();
    EndAssessment(SLOTS);
    EXPECT_EQ(server.Count(deletedRun), 0);
    const Ref<AssessmentResult> view = Hub()->assessmentResult;
    // The new scores are 65, 75 and 60. Marks of 10 down, 15 up and no change therefore mean that
    // the assessment at the start had 75, 60 and 60.
    EXPECT_EQ(view->postAssessmentDiffMarks[0]->text->text, "10");
    EXPECT_THAT(view->postAssessmentDiffMarks[0]->arrow->image, testing::HasSubstr("down"));
    EXPECT_EQ(view->postAssessmentDiffMarks[1]->text->text, "15");
    EXPECT_THAT(view->postAssessmentDiffMarks[1]->arrow->image, testing::HasSubstr("up"));
    EXPECT_FALSE(view->postAssessmentDiffMarks[2]->object->IsShown());
    EXPECT_TRUE(view->postAssessmentNoDiff[2]->object->IsShown());
    Play("tap ResultDoneButton \n wait 0.5 \n expect shown ProgrammeList \n expect hidden HubBackButton");

    if (!online) {
        // What could not be sent is sent after the main scene has been loaded again with the
        // server back. From here on both cases must have the same outcome: one run on the server,
        // and that one completed.
        server.ComeBack();
        Play("scene main \n wait 1");
        OpenHub();
    }
    ASSERT_EQ(RunsOnServer().size(), 1u);
    EXPECT_EQ(RunsOnServer()[0]["status"].AsString(), "COMPLETED");
    const CompletedTrainingRecord closed = DatabaseHandler::instance->QueryCompletedTrainingRecord().at(0);
    EXPECT_EQ(closed.ProgrammeID, 7);
    EXPECT_EQ(closed.EndAssessmentRecID, Hub()->currentPreAssessmentRecord->assessmentID);
    // The run keeps both assessments, the one it began with and the one that closed it, and they
    // must not be the same record.
    EXPECT_NE(closed.EndAssessmentRecID, closed.StartAssessmentRecID);

    // The closed run no longer stands in the way: the same programme starts again with none of its
    // days done.
    StartMemory();
    ExpectText("0 of 28");
}

INSTANTIATE_TEST_SUITE_P(Online, ClosingAssessmentTest, testing::Bool());

TEST_F(AssessmentOutcomeTest, AnAssessmentForAnotherPurposeClosesNoRunNorKeepsALaterOneFromDoingSo) {
    TrainFor(28);
    Play("date 2027-04-17 12:00");
    Enter("RunningMemory");
    OpenHub();
    Enter("ViewAllTrainingProgrammes");
    // In the next test the capsule leads to the closing assessment. Here these taps come first, a
    // month later, and the assessment that follows closes nothing.
    for (int i = 0; i < 3; ++i) Tap("BypassArea");
    Enter("AssessmentCapsule");
    BeginAdult();
    EndAssessment(SLOTS);
    Push("ResultChooseButton");
    EXPECT_TRUE(Row().IsRunning());

    // A renewal that is asked for and then not taken.
    Play("date 2027-06-17 12:00");
    Enter("ProgrammeSpatial");
    for (const char* button : {"StartProgrammeButton", "OkButton", "HubBackButton"}) Push(button);
    // The abandoned renewal must leave no purpose behind. Entered by the run itself, this
    // assessment closes it.
    Enter("RunningMemory");
    BeginAdult();
    EndAssessment(SLOTS);
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);
}

TEST_F(AssessmentOutcomeTest, WhoeverPutsTheClosingOneOffComesToItByTheAssessmentsCapsule) {
    TrainFor(28);
    Enter("ViewAllTrainingProgrammes");
    ExpectText("Final assessment");
    Enter("AssessmentCapsule");
    // The earlier assessment would otherwise bar a new one with that pop-up. A finished run takes
    // precedence and leads to the panel for its final assessment.
    Play("expect hidden PopUp_HasAnAssessment \n expect shown AfterProgramme");
    BeginAdult();
    EndAssessment(SLOTS);
    ExpectShown("Differences");
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);
}

TEST_F(AssessmentOutcomeTest, TheAssessmentBeforeANewProgrammeClosesTheFinishedOneAndComparesToo) {
    TrainFor(28);
    Play("date 2027-04-17 12:00");
    Enter("ViewAllTrainingProgrammes");
    Enter("ProgrammeSpatial");
    // The step back from the age menu keeps its purpose.
    for (const char* button : {"StartProgrammeButton", "OkButton", "BeginAssessmentButton", "HubBackButton"})
        Push(button);
    BeginAdult();
    EndAssessment(SLOTS);
    ExpectShown("Differences");
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);
    // The assessment was asked for by the spatial programme, so its result offers to start that
    // one. Afterwards there are two rows: the closed memory run and the new one.
    Play("tap ResultStartButton \n until shown Schedule \n expect text Spatial skill (Relaxed)");
    ASSERT_EQ(Rows().size(), 2u);
    EXPECT_TRUE(Rows()[1].IsRunning());
}

TEST_F(AssessmentOutcomeTest, TheMenuMarksTheLatestTypeAndTheClosingAssessmentIsComparedWithNoOther) {
    TrainFor(28);
    // Takes the assessment of the first age card through its real exams, where 4 in each gives 100
    // everywhere. `marked` names the one card that must bear the mark of the latest assessment
    // beforehand.
    const auto takeEasyOne = [&](const char* marked) {
        Play("born 031950");
        Enter("RunningMemory");
        Push("BeginAssessmentButton");
        // A `std::string`, so that `card == marked` compares the texts and not two addresses.
        for (const std::string card : {"AgeN2Button", "AgeK12Button", "AgeAdultButton"})
            EXPECT_EQ(Shown(card)->Find("Latest")->IsShown(), card == marked) << card;
        Play("tap AgeN2Button \n wait 0.5 \n tap BriefStartButton \n wait 0.5 \n exams 4 4 4 4 4 4 4 \n wait 1.5");
        EXPECT_EQ(Scores(Hub()->assessmentResult), "100 100 100 100 ");
    };
    // This run began with an adult assessment and ends with one of another type, so it is closed
    // without a comparison.
    takeEasyOne("AgeAdultButton");
    Play("expect text Your four skills today \n expect hidden Differences \n expect hidden EndScale");
    Push("ResultDoneButton");
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);

    // The server gives the type back in its own form.
    LogInAnew();
    StartMemory();
    Play("trained 28");
    // The second run both begins and ends with the same type, and now the differences are shown.
    takeEasyOne("AgeN2Button");
    Play("expect text What has changed \n expect shown Differences \n expect shown EndScale");
}

TEST_F(AssessmentOutcomeTest, NothingButTheQuestionLeadsOutOfAnAssessment) {
    SignIn();
    OpenHub();
    Enter("AssessmentCapsule");
    BeginAdult();
    Play("key Escape \n tap at 492 1008 \n wait 0.5 \n expect shown AdultIntro \n expect hidden HubBackButton");
    Play("tap CancelAssessmentButton \n wait 0.4 \n tap NoButton \n wait 0.4 \n expect shown AdultIntro");
    // While the question is open, Escape answers it with no: it closes the question and not the
    // assessment.
    Play("tap CancelAssessmentButton \n wait 0.4 \n key Escape \n expect hidden NoButton \n expect shown AdultIntro");
    Play("tap CancelAssessmentButton \n wait 0.4 \n tap YesButton \n wait 0.5 \n expect shown ProgrammeList");
    Play("tap TabGames \n expect hidden ProgrammeList");
    EXPECT_TRUE(Stored().empty());
}

TEST_F(AssessmentOutcomeTest, TheProgrammeThatAskedForItNeedNotBeStartedAfterIt) {
    SignIn();
    OpenHub();
    Enter("ProgrammeMemory");
    Push("StartProgrammeButton");
    BeginAdult();
    EndAssessment(SLOTS);
    Push("HubBackButton");
    Play("expect shown ProgrammeList \n expect hidden HubBackButton");
    // Starting was asked for before the assessment, but no run may be stored until it is really
    // started.
    EXPECT_TRUE(Rows().empty());
}

TEST_F(AssessmentOutcomeTest, WhateverItEarnsIsStoredInItsFrameAndSentOnce) {
    TrainFor(28);
    Enter("RunningMemory");
    BeginAdult();
    const int running = Row().a_id;
    // Holds requests to all paths, so whatever is found in the database from here to `Mend` was
    // written without any reply.
    server.Script("", {.held = true});
    // `states` are the upload states of the training rows in their order: -1 for the replaced row
    // of the open run, 0 for a row still to be sent.
    const auto expectStored = [&](const char* what, size_t assessments, const std::vector<int>& states) {
        SCOPED_TRACE(what);
        std::vector<int> found;
        for (const TrainingRecord& row : Rows()) found.push_back(row.uploadStatus);
        EXPECT_EQ(Stored().size(), assessments);
        EXPECT_EQ(found, states);
    };
    // Called directly, because `EndAssessment` would run frames until the saving is over, and the
    // point is what is stored when this call returns.
    Hub()->FinishAssessment({.assessmentDate = "2027-03-17T12:30:00Z", .assessmentType = "TARVEL_01"});
    expectStored("the closed programme", 2, {-1, 0});
    EXPECT_EQ(Rows()[0].a_id, running);
    EXPECT_EQ(Rows()[1].status, Training_Status::COMPLETED);
    EXPECT_EQ(DatabaseHandler::instance->QueryCompletedTrainingRecord().size(), 1u);

    // A silent server keeps nobody from going on.
    Play("wait 1.2 \n tap ResultDoneButton \n wait 0.5 \n expect shown ProgrammeList");
    StartMemory();
    expectStored("the started programme", 2, {-1, 0, 0});

    server.Mend();
    WaitUntil([] { return DatabaseHandler::instance->GetUnuploadedTrainingRecordCount() == 0; }, "the sent runs");
    PlayGame(1);
    LeaveBy("ContinueButton");
    // The replaced row is gone once the server has answered, which leaves the closed run and the
    // started one.
    EXPECT_EQ(Rows().size(), 2u);
    EXPECT_EQ(RunsOnServer().size(), 2u);
    EXPECT_EQ(RunsOnServer()[1]["completedSessionsToday"].AsInt(), 1);
    EXPECT_EQ(RunsOnServer()[1]["startAssessment"]["id"].AsInt(), 2);
    // One assessment from the start of the first run and one that closed it. A third would mean
    // that the closing one was sent twice.
    EXPECT_EQ(ItemsOf(server.Answer(QueryOf(Profile::API_ASSESSMENTRECORD)).body).size(), 2u);
}

TEST_F(AssessmentOutcomeTest, TheResultCannotBeLeftAtOnceAndARefusedOneIsKeptForLater) {
    SignIn();
    OpenHub();
    Enter("AssessmentCapsule");
    BeginAdult();
    Play("server latency 1");
    server.Script(Profile::API_ASSESSMENTRECORD, {.status = 500});
    Hub()->FinishAssessment({.assessmentDate = "2027-03-17T12:00:00Z", .assessmentType = "TARVEL_01"});
    Wait(0.5f);
    // Taps the place of the button, whether or not the button takes taps yet. Neither this nor
    // Escape may leave the result, or the button could not be tapped six seconds later.
    TapAt(PlaceOf(Shown("ResultChooseButton")));
    Play("key Escape \n wait 6 \n tap ResultChooseButton \n expect shown LatestAssessmentButton");
    // The server has refused the record and given it no id, so the app's own stands: six digits
    // without a zero.
    EXPECT_THAT(std::to_string(Stored().at(0).assessmentID), testing::MatchesRegex("[1-9]{6}"));
    EXPECT_EQ(Stored().at(0).uploadStatus, 0);
}

TEST_P(HubLayoutTest, EveryPanelAndPopUpFitsAtFourToThree) {
    // The trace names the panel in each failure, since the same check runs for all of them.
    const auto look = [&](const std::string& name) {
        SCOPED_TRACE(name);
        ExpectFits();
    };
    SetSystemLanguage(GetParam());
    SetSize(1440, 1080);
    SignIn();
    OpenHub();
    Enter("AssessmentCapsule");
    look("invitation");
    Push("BeginAssessmentButton");
    look("ages");
    Push("AgeAdultButton");
    EndAssessment(SLOTS);
    look("recommendation");
    Push("ResultChooseButton");
    look("list");
    Push("LatestAssessmentButton");
    look("latest");
    Push("CloseLatestButton");
    for (const std::string family : {"CrossTraining", "Focus", "Memory", "Spatial", "Executive"}) {
        Hub()->trainingListInfiniteScroll->MoveToCenter(
            Shown("Programme" + family)->Get<TrainingCapsule>()->scrollIndex, true);
        RunFrames();
        ExpectFits();
        Enter("Programme" + family);
        look("intensity");
        Push("HubBackButton");
    }
    Enter("ProgrammeCrossTraining");
    Play("tap IntensiveButton \n tap StartProgrammeButton \n until shown Schedule");
    // Between them these days list every game of the family.
    for (int days : {1, 2, 3}) {
        Play("trained " + std::to_string(days));
        look("running");
        Enter("RunningCrossTraining");
        look("schedule" + std::to_string(days));
        // Each game is brought to the middle in turn and measured there, with its neighbours
        // beside it.
        for (int game = 0; game < std::ssize(Hub()->gameInfiniteScroll->buttons); ++game) {
            Hub()->gameInfiniteScroll->MoveToCenter(game, true);
            RunFrames();
            ExpectFits();
        }
    }
    // Filled by hand, because the loop shows the pop-ups without the events that lead to them.
    Hub()->trainingCompleteText->text = Localized("Training_Complete", TextAt("TitleLine/Title"));
    for (const auto& popUp : Hub()->popUpParent->Children()) {
        popUp->Show();
        Wait(0.3f);
        look(popUp->name);
        popUp->Hide();
    }
    Hub()->EnableSpecificPanel(TrainingAssessmentManager::BEFORE_PROGRAMME);
    Wait(0.4f);
    look("before");
    Play("trained 56");
    look("done");
    Enter("RunningCrossTraining");
    look("after");
    BeginAdult();
    // The first and fourth slots differ from `SLOTS`, so this result is not the same as the one
    // from the start of the test.
    EndAssessment({7, 3, 6, 17, 8, 5, 4});
    look("comparison");
}

INSTANTIATE_TEST_SUITE_P(In, HubLayoutTest, testing::Values("de", "th"));
