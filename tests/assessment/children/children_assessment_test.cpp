/*
 * Plays the children's assessment through its buttons and checks what is stored, shown and
 * compared afterwards. The fixture leads to the brief or to a chosen exam, giving full marks to
 * the exams passed over, and `Saved()` waits for the record before its scores are read. Other
 * tests watch the clock, which stands still while the question about cancelling is open and has to
 * run again however that question goes away.
 */
#include "assessment/children/widgets/image_bar_timer.h"
#include "assessment/children/widgets/intro_panel.h"
#include "assessment/result/assessment_result.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/storage/settings.h"
#include "gameframework/score/change_mark.h"
#include "records/database_handler.h"
#include "tests/assessment/children/children_fixture.h"
#include "tests/support/logged.h"
#include "training/widgets/training_capsule.h"

namespace ChildrenAssessment {

using ChildrenAssessmentTest = ChildrenFixture;

TEST_F(ChildrenAssessmentTest, TheExamsAreWeighedStoredAndComparedAtTheEndOfAProgramme) {
    SignInAndOpenBrief("K12");
    ExpectShown("Brief/Page/Column/Note");
    Play("exams 3 4 3 2 2 2 2 4");
    const AssessmentRecord first = Saved();
    EXPECT_EQ(ScoresOf(first), (AssessmentScores{63, 75, 75, 50}));
    EXPECT_EQ(first.score_Total, 263);
    // 3, 2 and 4 marks out of 4, each at a weight of 33.33, come to 74.99 together, which goes
    // with a score of 75.
    EXPECT_EQ(first.memoryComponentJson, "[[3,4,33.33],[2,4,33.33],[4,4,33.33]]");
    EXPECT_THAT(first.assessmentType, testing::HasSubstr("TARVEL_02"));
    EXPECT_EQ(first.ageGroup, 0);
    EXPECT_EQ(DatabaseHandler::instance->GetUnuploadedAssesmentRecordCount(), 0);
    EXPECT_EQ(Logged("assessment/children/questions/"), 0);
    Play("expect hidden CancelAssessmentButton \n tap ResultChooseButton \n wait 0.5");
    EXPECT_TRUE(Shown("ProgrammeExecutive")->Get<TrainingCapsule>()->isSelected);

    StartMemory();
    Play("date 2027-04-15 09:00 \n trained 28");
    Enter("RunningMemory");
    Push("BeginAssessmentButton");
    Push("AgeK12Button");
    Play("exams 4 4 4 4 4 4 4 2");
    const AssessmentRecord second = Saved();
    EXPECT_EQ(second.score_Total, 384);
    EXPECT_THAT(second.assessmentDate, testing::HasSubstr("2027-04-15T09"));
    std::vector<std::string> changes;
    for (const auto& mark : Hub()->assessmentResult->postAssessmentDiffMarks) changes.push_back(mark->text->text);
    // These are the gains over the first scores: 63 + 37, 75 + 9, 75 + 25 and 50 + 50 make 100,
    // 84, 100 and 100, which add up to the total of 384.
    EXPECT_THAT(changes, testing::ElementsAre("37", "9", "25", "50"));
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);
}

TEST_F(ChildrenAssessmentTest, TheResultComesBackFromTheServerAfterANewLogIn) {
    SignInAndOpenBrief("K12");
    SkipTo(ExamType::Exhaustive_Serial_Processing);
    SkipExample();
    player.PlayQuestions(1);
    Saved();
    Push("ResultChooseButton");
    LogInAnew();
    Push("LatestAssessmentButton");
    std::vector<std::string> scores;
    for (const auto& label : Hub()->latestAssessmentRes->cognitiveMeterScore) scores.push_back(label->text);
    // The exams passed over have full marks and the last has 1 of 4, so the second score is (4 + 4
    // + 1) / 12, or 75 percent.
    EXPECT_THAT(scores, testing::ElementsAre("100", "75", "100", "100"));
}

TEST_F(ChildrenAssessmentTest, ARenewalLeavesTheRunningProgrammeAlone) {
    SignIn();
    Play("assessed 20");
    OpenHub();
    StartMemory();
    Play("date 2027-03-30 12:00 \n trained 2");
    Enter("ViewAllTrainingProgrammes");
    Enter("ProgrammeSpatial");
    for (const char* button : {"StartProgrammeButton", "OkButton", "BeginAssessmentButton", "AgeN2Button"})
        Push(button);
    SkipTo(ExamType::Exhaustive_Serial_Processing);
    SkipExample();
    player.PlayQuestions(4);
    EXPECT_EQ(Saved().score_Total, 400);
    EXPECT_TRUE(Row().IsRunning());
    // The two days trained before the new assessment must still be counted.
    EXPECT_EQ(Row().CompletedDays, 2);
}

TEST_F(ChildrenAssessmentTest, TheElderlyHaveTheirOwnBriefAndAgeGroupAndAdultsNoAgeMenu) {
    SignIn();
    Play("born 031990");
    OpenHub();
    Enter("AssessmentCapsule");
    Push("BeginAssessmentButton");
    Play("expect shown AdultIntro \n expect hidden AgeMenu \n expect hidden Brief");
    Push("CancelAssessmentButton");
    Push("YesButton");

    // The first visit had to be cancelled to get back to the programme list, where `OpenBrief`
    // starts. Only the birth date changes, and now the age menu comes up. Its N2 list has seven
    // exams, one fewer than K12.
    Play("born 031950");
    OpenBrief("N2");
    Play("expect text Easy assessment \n expect text Find a quiet place \n expect hidden Brief/Page/Column/Note");
    EXPECT_THAT(player.Manager()->parentalBriefPanel->picture->image, testing::EndsWith("elderly_woman.svg"));
    Play("exams 4 4 4 4 4 4 4");
    const AssessmentRecord record = Saved();
    EXPECT_EQ(ScoresOf(record), (AssessmentScores{100, 100, 100, 100}));
    EXPECT_THAT(record.assessmentType, testing::HasSubstr("TARVEL_03"));
    EXPECT_EQ(record.ageGroup, static_cast<int>(AGEGRP::AGEGROUP_6));
    EXPECT_EQ(Logged("assessment/children/questions/"), 0);
}

TEST_F(ChildrenAssessmentTest, TheBarComesAfterTenSecondsStandsDuringTheQuestionAndAPickCountsAtItsEnd) {
    SignInAndOpenBrief("K12");
    SkipTo(ExamType::Shape_Recognition);
    SkipExample();
    Tap("ReadyButton");
    const float start = Clock::Now();
    // Done without a pick leaves the question open, and of the two picks the later one is to
    // count.
    Play("wait 0.4 \n tap DoneButton \n exam answer wrong \n exam answer right");
    UntilShown("AnswerTimer");
    EXPECT_NEAR(Clock::Now() - start, 10, 0.1f);

    // The bar runs for 15 seconds after the first 10. With 3 of them gone it stands at 12 / 15 =
    // 0.8, and the 40 seconds would have emptied it if they counted.
    Play("wait 3 \n turn away \n wait 40");
    EXPECT_NEAR(player.CurrentExam()->answerTimer->bar->value, 0.8f, 0.02f);
    Tap("NoButton");
    UntilText("Question 2 of 4");
    EXPECT_NEAR(Clock::Now() - start, 25.4f, 0.15f);
    // The other three questions run out unanswered, so the single mark comes from the pick in the
    // first.
    UntilText("Task 3 of 8", 90);
    EXPECT_EQ(Logged("Shape_Recognition | Num Of Questions: 4 | Score: 1"), 1);
}

TEST_F(ChildrenAssessmentTest, WithoutASingleAnswerItIsShownStoredAndSentAllTheSame) {
    SignInAndOpenBrief("K12");
    Push("BriefStartButton");
    const size_t examCount = player.Manager()->Exams().size();
    for (size_t i = 0; i < examCount; ++i) {
        // Kept in a variable because `CurrentExam()` can move on to the next exam while the wait
        // below still asks about this one.
        const Ref<Exam> exam = player.CurrentExam();
        Play("wait 0.4 \n tap ExamStartButton \n until shown ReadyButton 120 \n wait 0.4 \n tap ReadyButton");
        WaitUntil([&] { return !exam->object->IsShown(); }, "the exam's end", 240);
    }
    const AssessmentRecord record = Saved();
    EXPECT_EQ(record.score_Total, 0);
    EXPECT_EQ(record.uploadStatus, 1);
    ExpectShown("AssessmentPanel/Result");
}

TEST_F(ChildrenAssessmentTest, TimeGoesOnWhenTheAssessmentIsTakenAwayDuringTheQuestion) {
    SignInAndOpenBrief("N2");
    Push("CancelAssessmentButton");
    EXPECT_EQ(Clock::TimeScale(), 0);
    // Nobody answers the question here, so leaving for the home panel has to set the time scale
    // back itself, or the app would stay frozen.
    Hub()->ShowHomePanel();
    EXPECT_EQ(Clock::TimeScale(), 1);
    ExpectHidden("YesButton");
}

TEST_F(ChildrenAssessmentTest, TheBackKeyDeclinesTheQuestionAndTimeGoesOn) {
    SignInAndOpenBrief("N2");
    Push("CancelAssessmentButton");
    PressKey(Key::Escape);
    Play("wait 0.5 \n expect hidden YesButton \n expect shown BriefStartButton");
    EXPECT_EQ(Clock::TimeScale(), 1);
}

class ChildrenTestAidsTest : public ChildrenFixture, public testing::WithParamInterface<bool> {};

TEST_P(ChildrenTestAidsTest, OnlyTheyTellTheVerdictAndLetAKeyPassAnExam) {
    Settings::Set("test_aids", GetParam() ? "true" : "false");
    SignInAndOpenBrief("N2");
    SkipTo(ExamType::Shape_Recognition);
    SkipExample();
    Tap("ReadyButton");
    player.Answer(false);
    EXPECT_EQ(ShowsText("Incorrect"), GetParam());
    PressKey(Key::J);
    // With the aids on, the key moves on to the next exam, Visual_Counting; without them the same
    // exam stays.
    EXPECT_EQ(player.CurrentExam()->examID, GetParam() ? ExamType::Visual_Counting : ExamType::Shape_Recognition);
}

INSTANTIATE_TEST_SUITE_P(On, ChildrenTestAidsTest, testing::Bool());

}  // namespace ChildrenAssessment
