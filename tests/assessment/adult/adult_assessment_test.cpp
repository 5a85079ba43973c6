/*
 * Drives the adult assessment by touch from the training hub to its stored result, and checks
 * scores, question numbers, layout and what reaches the server. AdultAssessmentTest leaves the
 * routine answers to AssessmentPlayer and stops it with PlayUpTo at the panel under test, where
 * Touch taps by hand. The points link the player, the controller and the stored record: what the
 * player was asked for has to come out of GameController and then of the database. LonePatternTest
 * plays the patterns alone from the gallery, without sign-in or hub.
 */
#include <set>

#include "assessment/adult/choice_look.h"
#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/questions/q2_memory_data.h"
#include "assessment/adult/questions/q7_delay_memory.h"
#include "assessment/adult/questions/rounds.h"
#include "assessment/result/assessment_result.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/chance.h"
#include "engine/platform/platform.h"
#include "engine/text/strings.h"
#include "records/database_handler.h"
#include "shell/localization/text_handler.h"
#include "tests/assessment/adult/assessment_player.h"
#include "tests/driver/driver_fixture.h"
#include "tests/training/hub_fixture.h"

namespace {

class AdultAssessmentTest : public HubFixture {
protected:
    /// The places of the panels in a run.
    enum { WORDS, DATE, ROTATION, MIRRORED, DIGITS, CODING, DELAYED_WORDS, PATTERNS };

    // Can be called again within a test: the sign-in happens once, and later calls need the hub on
    // the screen, as after a cancel.
    void OpenIntro() {
        if (!HasStarted()) {
            SignIn();
            OpenHub();
        }
        Enter("AssessmentCapsule");
        Push("BeginAssessmentButton");
        Push("AgeAdultButton");
    }

    /// Without a fault up to there.
    void PlayUpTo(int panel) {
        OpenIntro();
        player.Begin();
        for (int i = 0; i < panel; ++i) player.PlayPanel(i, AssessmentPlayer::FULL_MARKS);
    }

    void Cancel() {
        Push("CancelAssessmentButton");
        Push("YesButton");
    }

    /// Also what takes no touches.
    void Touch(const std::string& names) {
        for (const std::string& name : Strings::Split(names, ' ')) TapAt(PlaceOf(Shown(name)));
    }

    bool IsSelected(const std::string& name) { return Shown(name)->Get<ChoiceLook>()->IsSelected(); }
    bool CanSubmit() { return Shown("SubmitButton")->Get<Button>()->interactable; }
    Ref<GameController> Controller() { return Shown("GameController")->Get<GameController>(); }

    static AssessmentRecord Stored() {
        // Expects a single record, so a test with two runs has to read the later one from the hub.
        EXPECT_EQ(DatabaseHandler::instance->QueryAssessmentRecord().size(), 1u);
        return DatabaseHandler::instance->QueryAssessmentRecord().at(0);
    }

    static std::string ScoresOn(Ref<AssessmentResult> view) {
        std::string scores;
        for (const auto& label : view->cognitiveMeterScore) scores += label->text + " ";
        return scores;
    }

    AssessmentPlayer player{*this};
};

class AdultLayoutTest : public AdultAssessmentTest, public testing::WithParamInterface<const char*> {};
class LonePatternTest : public DriverFixture {};

}  // namespace

TEST_F(AdultAssessmentTest, ARunCountsItsQuestionsAndIsScoredStoredAndSent) {
    std::vector<std::string> titles;
    // The player calls look several times within one question, so a title that is known already is
    // passed over.
    player.look = [&](const std::string&) {
        const std::string title = TextAt("TitleLine/Title");
        if (title.starts_with("Question") && std::ranges::count(titles, title) == 0) titles.push_back(title);
    };
    OpenIntro();
    player.Take({7, 3, 6, 17, 8, 5, 4});
    // One for the words, five boards, two rows of tiles, four rows of digits, five sums, one for
    // the delayed words and ten patterns make 28. The date has no number of its own: it shows
    // question 2, as the first board does.
    ASSERT_EQ(titles.size(), 28u);
    EXPECT_EQ(titles.front(), "Question 1 of 28");
    EXPECT_EQ(titles.back(), "Question 28 of 28");
    Play("expect hidden Patterns \n expect hidden CancelAssessmentButton \n expect text Decision making");

    const AssessmentRecord record = Stored();
    EXPECT_EQ(record.assessmentType, "\"TARVEL_01\"");
    EXPECT_EQ(record.ageGroup, 1);
    EXPECT_THAT(record.assessmentDate, testing::StartsWith("2027-03-17T12:0"));
    EXPECT_THAT((std::array{record.score_Q1, record.score_Q2, record.score_Q3, record.score_Q4, record.score_Q5,
                            record.score_Q6, record.score_Q7, record.score_Total}),
                testing::ElementsAre(7, 3, 6, 17, 8, 5, 4, 275));
    // Each triple holds the points, the most that can be reached and the weight. Attention is 17 /
    // 24 * 50 + 8 / 10 * 50 = 75.4, shown as 75, and memory is 35 + 25 = 60. With 60 for spatial
    // and 40 for decisions that gives 235, and the 40 counted once more makes the total of 275.
    EXPECT_EQ(record.attentionComponentJson, "[[17,24,50],[8,10,50]]");
    EXPECT_EQ(record.memoryComponentJson, "[[7,10,50],[5,10,50]]");
    EXPECT_EQ(record.spatialComponentJson, "[[3,5,50],[6,10,50]]");
    EXPECT_EQ(record.decisionFlexibilityComponentJson, "[[4,10,100]]");
    EXPECT_EQ(record.uploadStatus, 1);
    EXPECT_EQ(std::ranges::count(server.Received(Profile::API_ASSESSMENTRECORD), "POST", &ServerRequest::method), 1);
}

TEST_F(AdultAssessmentTest, AResultTakenOfflineReachesTheServerOnceAndComesBackAfterANewLogIn) {
    OpenIntro();
    server.GoAway();
    Play("assess 7 3 6 17 8 5 4");
    EXPECT_THAT(std::to_string(Stored().assessmentID), testing::MatchesRegex("[1-9]{6}"));
    EXPECT_EQ(Stored().uploadStatus, 0);

    server.ComeBack();
    Play("scene main \n wait 1");
    OpenHub();
    EXPECT_EQ(Stored().uploadStatus, 1);

    LogInAnew();
    // Stored() still expects one record, so what the new log-in brings must not stand beside a
    // second copy.
    EXPECT_EQ(Stored().score_Total, 275);
    Push("LatestAssessmentButton");
    EXPECT_EQ(ScoresOn(Hub()->latestAssessmentRes), "75 60 60 40 ");
}

TEST_F(AdultAssessmentTest, AtTheEndOfAProgrammeARunIsComparedAndClosesIt) {
    OpenIntro();
    Play("assess 7 3 6 17 8 5 4");
    Push("ResultChooseButton");
    StartMemory();
    Play("date 2027-04-15 09:00 \n trained 28");
    Enter("RunningMemory");
    Push("BeginAssessmentButton");
    Push("AgeAdultButton");
    // Against the first run the words rise from 7 to 10 and the digits fall from 17 to 12, so
    // memory goes from 60 to 75 and attention from 75 to 65. The differences thus point both ways.
    Play("assess 10 3 6 12 8 5 4");
    EXPECT_EQ(ScoresOn(Hub()->assessmentResult), "65 75 60 40 ");
    Play("expect shown Differences \n expect shown ResultDoneButton");
    EXPECT_EQ(Hub()->currentPreAssessmentRecord->score_Total, 280);
    EXPECT_EQ(Row().status, Training_Status::COMPLETED);
}

TEST_F(AdultAssessmentTest, TheQuestionWhetherToStopGoesWhenTheResultOvertakesIt) {
    PlayUpTo(PATTERNS);
    for (int round = 0; round < 9; ++round) Play("tap Answer0 \n wait 0.8");
    // The tenth answer ends the run, and the cancel is asked for before the result has come up.
    Play("tap Answer0 \n tap CancelAssessmentButton \n expect shown YesButton");
    Play("until shown ResultChooseButton \n expect hidden YesButton");
}

TEST_F(AdultAssessmentTest, AllWrongGivesNothingAndALaterRunStartsFromNothing) {
    OpenIntro();
    Play("assess 0 0 0 0 0 0 0");
    EXPECT_EQ(Stored().score_Total, 0);
    Push("ResultChooseButton");
    Play("date 2027-05-17 12:00");
    OpenIntro();
    Play("assess 10 5 10 23 10 10 10");
    // One digit short gives 23 / 24 * 50 = 47.9 and attention 97.9, which counts as 97 and is not
    // rounded up.
    EXPECT_EQ(Hub()->currentPreAssessmentRecord->score_Total, 497);
}

TEST_F(AdultAssessmentTest, AfterACancelInEachPanelWithHalfAnAnswerFullMarksCanBeReached) {
    // In the order of the panel enum, since the loop uses the panel as the index.
    const char* halfAnswers[] = {"NextWordButton NextWordButton",
                                 "DateStartButton YesButton DateField0 Key2",
                                 "BoardLeft",
                                 "Tile0 Tile9",
                                 "HideDigitsButton Key1 Key2",
                                 "Symbol0 Symbol1",
                                 "Word0 Word1",
                                 "Answer0"};
    for (int panel = WORDS; panel <= PATTERNS; ++panel) {
        SCOPED_TRACE(panel);
        PlayUpTo(panel);
        Touch(halfAnswers[panel]);
        // At once, so that it also meets a panel in its wait after an answer.
        Hub()->CancelAssessment();
        Wait(0.5f);
    }
    OpenIntro();
    player.look = [&](const std::string& view) {
        // A counter left over from the cancelled runs would show here first.
        if (view == "word") ExpectText("Question 1 of 28");
    };
    player.Take(AssessmentPlayer::FULL_MARKS);
    EXPECT_EQ(Stored().score_Total, 500);
}

TEST_F(AdultAssessmentTest, WhoTapsEverythingTwiceCanReachFullMarks) {
    // A doubled tap on a word or a tile must leave it selected, or full marks would be out of
    // reach. A doubled digit is deleted by the player itself.
    secondTapAfter = 0.1f;
    OpenIntro();
    player.Take(AssessmentPlayer::FULL_MARKS);
    EXPECT_EQ(Stored().score_Total, 500);
}

TEST_F(AdultAssessmentTest, TenWordsMustBePickedAndASecondTapOnDoneCountsForNothing) {
    PlayUpTo(DELAYED_WORDS);
    const std::vector<std::string> words = Controller()->q1answers;
    EXPECT_EQ(std::set(words.begin(), words.end()).size(), 10u);
    Touch("Word0 Word1 Word2 Word3 Word4 Word5 Word6 Word7 Word8 SubmitButton");
    Play("wait 1 \n expect text 9 of 10 selected");
    // Word9 is the tenth and fills the choice, so Word10 is refused until Word0 is given back.
    Touch("Word9 Word10");
    EXPECT_FALSE(IsSelected("Word10"));
    Touch("Word0");
    EXPECT_FALSE(CanSubmit());
    Touch("Word10");
    int right = 0;
    // Which words are right depends on the deal, so the points for Word1 to Word10 are worked out
    // from their texts.
    for (int i = 1; i <= 10; ++i)
        right += std::ranges::count(words, Shown("Word" + std::to_string(i))->GetBelow<Label>()->text);

    const Ref<Button> done = Shown("SubmitButton")->Get<Button>();
    for (int tap = 0; tap < 6; ++tap) {
        done->Click();
        RunFrames();
    }
    Play("wait 1 \n expect text Question 19 of 28");
    EXPECT_EQ(Controller()->quizScore[GameController::DELAYED_WORDS], right);
    // Full marks up to here are 10 + 5 + 10 + 24 + 10 = 59.
    EXPECT_EQ(Controller()->totalscore, 59 + right);
}

TEST_F(AdultAssessmentTest, TheDateIsJudgedByTheLocalClockScoresNothingAndCanBeAnsweredAgain) {
    PlayUpTo(DATE);
    ExpectText("Question 2 of 28");
    const auto panel = Shown("Orientation")->Get<Q2_MemoryData>();
    // The month is left at 1 here. Coming back to it starts the entry afresh, so 0 and 3 make
    // March.
    Touch("DateStartButton YesButton DateField1 Key1 DateField3 Weekday2 DateField3");
    ExpectHidden("WeekPad");
    Touch("DateField0 Key2 Key0 Key2 Key7 DateField2 Key1 Key7 DateField1 Key0 Key3");
    Play("until shown BoardLeft 1 \n expect text Question 2 of 28");
    EXPECT_EQ(panel->Correct, 4);
    // The ten points are those for the words. The four right parts of the date add nothing.
    EXPECT_EQ(Controller()->totalscore, 10);
    Cancel();

    // There it is Thursday the 18th already.
    Play("zone +14:00");
    PlayUpTo(DATE);
    // On the 18th the typed day counts and Wednesday does not. The year then brings the count to
    // two, so the month, typed as 3 and 0, does not count either. The panel is the same object as
    // in the first run, yet its count has started again from nothing.
    Touch("DateStartButton YesButton DateField3 Weekday2 DateField2 Key1 Key8 DateField1 Key3 Key0");
    EXPECT_EQ(panel->leaves[Q2_MemoryData::WEEKDAY].entry->text, "WED");
    EXPECT_EQ(panel->Correct, 1);
    Touch("DateField0 Key2 Key0 Key2 Key7");
    Play("until shown BoardLeft 1");
    EXPECT_EQ(panel->Correct, 2);
}

TEST_F(AdultAssessmentTest, TheInstructionNamesTheTurnAndOnlyTheFirstTapOnABoardCounts) {
    PlayUpTo(ROTATION);
    const std::map<float, std::string> turns = {{-90, "90° clockwise."}, {90, "90° anticlockwise."}, {180, "180°."}};
    for (int round = 0; round < 5; ++round) {
        const float angle = Shown("BoardLeft/Face/Tiles")->rotation;
        EXPECT_EQ(Shown("BoardRight/Face/Tiles")->rotation, angle);
        ExpectText(turns.at(angle));
        // An impatient tap that counted would push the question number ahead, and this line would
        // fail in the next round.
        ExpectText("Question " + std::to_string(2 + round) + " of");
        Touch("BoardLeft BoardRight");
        EXPECT_FALSE(IsSelected("BoardRight"));
        // An impatient tap: a slow one that begins just before the next question, or a quick one just after.
        const bool isSlow = round % 2 == 0;
        Wait(isSlow ? 0.4f : 0.6f);
        Press(PlaceOf(Shown("BoardLeft")));
        Wait(isSlow ? 0.5f : 0);
        Release();
        Wait(0.8f);
    }
    ExpectShown("Tile0");
}

TEST_F(AdultAssessmentTest, TheKeypadTakesEightDigitsAndTakesThemBack) {
    PlayUpTo(DIGITS);
    Touch("DigitCard KeyDelete SubmitButton");
    Play("wait 1 \n expect hidden ShownDigits \n expect text Question 9 of 28");
    // Key1 doubled types 1 1, and the doubled delete takes back a single digit, so one 1 is left.
    Play("second taps 0.1 \n tap Key1 \n tap KeyDelete \n second taps 0");
    EXPECT_EQ(TextAt("Typed"), "1");
    // After 1 to 8 the row is full and 9 is refused. The delete takes the 8, and 0 takes its
    // place.
    Touch("Key2 Key3 Key4 Key5 Key6 Key7 Key8 Key9 KeyDelete Key0");
    EXPECT_EQ(TextAt("Typed"), "1 2 3 4 5 6 7 0");
    Touch("SubmitButton");
    Play("expect hidden KeyDelete \n expect hidden SubmitButton");
    EXPECT_EQ(TextAt("Typed"), "1 2 3 4 5 6 7 0");
    Wait(0.8f);
    EXPECT_EQ(player.DigitsIn("ShownDigits").size(), 8u);
    Touch("HideDigitsButton");
    EXPECT_EQ(TextAt("Typed"), "");
}

TEST_F(AdultAssessmentTest, ARowOfDigitsOutlastsASecondTapOnDoneAndTheKeypadTellsTheOrder) {
    PlayUpTo(DIGITS);
    for (bool backwards : {false, false, true, true}) {
        ExpectShown("ShownDigits");
        EXPECT_FALSE(ShowsText("backwards"));
        Touch("HideDigitsButton Key1");
        EXPECT_EQ(ShowsText("backwards"), backwards);
        // The place is noted now, because the button is hidden when the second tap comes. That tap
        // lands on the next row of digits, which the next round expects to be still shown.
        const Vec2 done = PlaceOf(Shown("SubmitButton"));
        TapAt(done);
        Wait(0.8f);
        TapAt(done);
    }
}

TEST_F(AdultAssessmentTest, ACodedAnswerCanBeCorrectedInOneSlotAndInTwo) {
    PlayUpTo(CODING);
    // It is dealt anew from a seed that gives sums of both lengths, whatever has been drawn so far.
    const Ref<Object> panel = Shown("Coding");
    panel->Hide();
    Chance::Seed(1);
    panel->Show();
    Wait(0.3f);
    std::set<size_t> lengths;
    for (int round = 0; round < 5; ++round) {
        const std::vector<std::string> keys = player.CodedSum();
        const std::string wrong = keys[0] == "Symbol0" ? "Symbol1" : "Symbol0";
        lengths.insert(keys.size());
        EXPECT_EQ(IsShown("Slot1"), keys.size() == 2);
        EXPECT_EQ(ShowsText("two symbols"), keys.size() == 2);
        EXPECT_FALSE(CanSubmit());
        Touch(wrong);
        EXPECT_EQ(CanSubmit(), keys.size() == 1);
        // With both slots full a symbol changes nothing; an emptied first slot is filled first.
        if (keys.size() == 2) Touch(keys[1] + " " + wrong + " Slot0");
        // With one slot the right symbol replaces the wrong one. With two, the wrong symbol stood
        // in the first and keys[1] in the second, the tap on Slot0 has emptied the first, and
        // keys[0] now fills it.
        Touch(keys[0] + " SubmitButton");
        Wait(0.5f);
    }
    EXPECT_EQ(lengths.size(), 2u);
    EXPECT_EQ(Controller()->quizScore[GameController::CODING], 10);
}

TEST_P(AdultLayoutTest, EveryViewFitsAtFourToThree) {
    SetSystemLanguage(GetParam());
    SetSize(1440, 1080);
    player.look = [&](const std::string& view) {
        SCOPED_TRACE(view);
        Wait(0.3f);
        ExpectFits();
    };
    PlayUpTo(DATE);
    // The player declines the date, so its pads are opened by hand before the full run.
    for (const char* touches : {"DateStartButton YesButton", "DateField3", "Weekday3 DateField0"}) {
        Touch(touches);
        player.look(touches);
    }
    Cancel();
    OpenIntro();
    player.Take(AssessmentPlayer::FULL_MARKS);
}

INSTANTIATE_TEST_SUITE_P(In, AdultLayoutTest, testing::Values("de", "th", "es"));

TEST_F(AdultAssessmentTest, ThePackagedWordsFitTheirPillsAndNoneContainsAnother) {
    SetSize(1440, 1080);
    SignIn();
    OpenHub();
    PlayUpTo(WORDS);
    player.ReadWords();
    const auto panel = Shown("Words")->Get<Q1_ImmediateMemory>();
    for (int language = 1; language <= 10; ++language) {
        TextHandler::instance->SetLanguage(static_cast<Language>(language));
        for (int category = 0; category < WordList::CATEGORIES; ++category) {
            const std::vector<std::string> words = WordList::Of(static_cast<WordList::Category>(category));
            for (size_t i = 0; i < words.size(); ++i) {
                const auto containsIt = [&](const std::string& word) { return Strings::Contains(word, words[i]); };
                // Each word contains itself, so a count of one means that no other word contains
                // it and that it is in the list once.
                EXPECT_EQ(std::ranges::count_if(words, containsIt), 1) << words[i];
                EXPECT_FALSE(Strings::Contains(words[i], "0")) << words[i];
                panel->Answertxt[i]->text = words[i];
            }
            RunFrames();
            ExpectFits();
        }
    }
}

TEST_F(LonePatternTest, ItEndsWithAnEstimateAndNoAnswerScoresTwice) {
    Play("gallery patterns \n wait 0.5");
    const auto panel = Shown("Patterns")->Get<IQtestPanel>();
    for (int round = 0; round < 10; ++round) {
        const std::string right = "Answer" + std::to_string(panel->question.correctAnsIdx);
        // The second tap comes in the wait after the answer. Ten right answers must give 10 and
        // not 20.
        Play("tap " + right + "\n tap " + right + "\n wait 0.8");
    }
    Play("expect text Your IQ score is 93 \n expect text is : 10 / 100 \n expect fits");
    EXPECT_EQ(IQtestPanel::IQMessage(3), "Your IQ score is  below 79");
    EXPECT_EQ(IQtestPanel::IQMessage(30), "Your IQ score is  above 145");
    Tap("ExitButton");
    EXPECT_TRUE(Platform::QuitRequested());
}

TEST_F(LonePatternTest, ItsLauncherEndsTheAppAfterTwoSeconds) {
    // The check at 1.5 seconds guards against an end that comes too early.
    Play("gallery launcher \n wait 1.5 \n expect shown Answer0");
    EXPECT_FALSE(Platform::QuitRequested());
    WaitUntil(Platform::QuitRequested, "the end", 1);
}
