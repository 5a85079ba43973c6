/*
 * Plays the exams as somebody would who has only the screen to go by, and checks that answers
 * found that way earn full marks. `Watch` collects what is shown until a question opens, `Reckon`
 * or `Solve` turns it into an answer, and `AnswerBySight` taps that in, so it has to be called
 * before the question is open. Further tests cover repeated examples, slips, doubled taps, several
 * fingers and the layout.
 */
#include <regex>
#include <set>

#include "assessment/children/exams/choice_exam.h"
#include "assessment/children/exams/visual_search.h"
#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/digit_input_panel.h"
#include "assessment/children/widgets/exam_stage.h"
#include "assessment/children/widgets/get_ready_panel.h"
#include "assessment/children/widgets/intro_panel.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/input/input.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "shell/kit/palette.h"
#include "tests/assessment/children/children_fixture.h"
#include "tests/support/logged.h"

namespace ChildrenAssessment {

namespace {

using Sights = std::vector<std::string>;

class ExamCourseTest : public ChildrenFixture {
protected:
    /// What the stage or the board shows until the next question is open.
    Sights Watch() {
        const Ref<Exam> exam = player.CurrentExam();
        const Ref<ExamStage> stage = exam->stage;
        Sights seen;
        // The wait below asks again and again, so an item is taken down only when it changes from
        // out of view to in view. Otherwise one digit would be listed many times.
        bool wasInView = false;
        WaitUntil(
            [&] {
                if (const auto search = exam.As<VisualSearch>()) {
                    if (seen.empty() && search->board->object->IsShown()) seen = TrianglesOn(search->board);
                } else if (stage && stage->object->IsShown()) {
                    // An item counts as in view while its opacity is above one half. Two equal
                    // items in a row are listed twice only because the opacity drops below that
                    // between them.
                    const bool inView =
                        (stage->rememberText ? stage->rememberText->color : stage->rememberImage->color).a > 0.5f;
                    if (inView && !wasInView) {
                        seen.push_back(stage->rememberText ? stage->rememberText->text : stage->rememberImage->image);
                        if (exam->examID == ExamType::Counting) ExpectText(exam->noticeText->text);
                    }
                    wasInView = inView;
                }
                return exam->AwaitsAnswer();
            },
            "a question");
        Wait(0.4f);
        return seen;
    }

    // Describes each triangle shown in words such as "red up" or "blue down", which the patterns
    // in `Reckon` look for.
    static Sights TrianglesOn(Ref<TriangleBoard> board) {
        Sights triangles;
        for (const auto& cell : board->cells) {
            if (!cell.triangle->object->IsShown()) continue;
            triangles.push_back(std::string(cell.triangle->color == Palette::Wrong ? "red" : "blue") +
                                (cell.triangle->object->rotation == 0 ? " up" : " down"));
        }
        return triangles;
    }

    /// What somebody would type who has seen that and reads the question.
    static std::string Reckon(const std::string& question, Sights seen) {
        // The pattern has to match the whole entry, so "[0-9]" counts an entry "7" but not a path
        // that contains a digit.
        const auto count = [&](const std::string& pattern) {
            return std::to_string(std::ranges::count_if(
                seen, [&](const std::string& one) { return std::regex_match(one, std::regex(pattern)); }));
        };
        const auto asks = [&](const char* words) { return Strings::Contains(question, words); };
        std::ranges::sort(seen);
        // The longer wordings come first because "smallest first" also contains "smallest". With
        // 3, 1 and 7 seen, these four lines give 137, 731, 7 and 1. Sorting them as text gives the
        // order of the numbers as long as each is a single digit.
        if (asks("smallest first")) return Strings::Join(seen, "");
        if (asks("biggest first")) return Strings::Join(Sights(seen.rbegin(), seen.rend()), "");
        if (asks("biggest")) return seen.back();
        if (asks("smallest")) return seen.front();
        if (asks("triangles")) return count(asks("upside down") ? "red down" : "red .*");
        if (asks("many numbers")) return count("[0-9]");
        if (asks("many letters")) return count("[A-Z]");
        std::smatch sought;
        if (std::regex_search(question, sought, std::regex(" (.) appear"))) return count(sought[1]);
        // What is left names a picture by a word of three capitals: CAT would count an entry such
        // as "art/cat_2.svg".
        std::regex_search(question, sought, std::regex("[A-Z]{3}"));
        return count(".*/" + Strings::Lower(sought.str()) + "\\w*.svg");
    }

    /// The picture that answers a question with nothing to remember.
    static std::string Solve(Ref<Exam> exam, int question) {
        const std::string sample = exam->answerPanel->FindBelow("Sample")->Get<Picture>()->image;
        if (exam->examID == ExamType::Figure_Replication) return sample;
        // The right piece has the sample's file name with "piece_0" in place of "whole".
        if (exam->examID == ExamType::Shape_Recognition) return Strings::ReplaceAll(sample, "whole", "piece_0");
        // The first two are rows, which might as well begin anew.
        for (const auto& choice : exam.As<ChoiceExam>()->choices)
            EXPECT_FALSE(question < 2 && choice->object->IsShown() && choice->card->picture->image == sample);
        const Sights fourth = {"dots_4", "arrow_left", "small_square", "triangle_in_circle"};
        return "assessment/children/art/patterns/" + fourth.at(question) + ".svg";
    }

    // An exam that shows nothing beforehand is solved from its sample. In a choice exam the cards
    // whose face was seen are tapped; in the others the reckoned answer is typed digit by digit.
    void AnswerBySight(int question) {
        Sights seen = Watch();
        const Ref<Exam> exam = player.CurrentExam();
        if (seen.empty()) seen = {Solve(exam, question)};
        if (const auto grid = exam.As<ChoiceExam>()) {
            for (const auto& choice : grid->choices) {
                // Joining path and text lets one comparison serve picture cards and text cards, as
                // long as one of the two is empty.
                const std::string face = choice->card->picture->image + choice->card->label->text;
                if (choice->object->IsShown() && std::ranges::count(seen, face) > 0) Tap(choice->object);
            }
        } else {
            for (char digit : Reckon(exam->prompt->text, seen)) Tap(std::string("Key") + digit);
        }
        Tap("DoneButton");
    }

    /// All that the example says up to its first question, and all that this then shows, in any order.
    std::multiset<std::string> FirstExample() {
        const Ref<Exam> exam = player.CurrentExam();
        std::multiset<std::string> shown;
        WaitUntil(
            [&] {
                if (exam->noticePanel->IsShown() && !shown.contains(exam->noticeText->text))
                    shown.insert(exam->noticeText->text);
                return exam->AwaitsAnswer();
            },
            "the example");
        Wait(0.4f);
        // An entry is the object's name and the red share of its colour. The picture's file is
        // left out, so two runs with different pictures can still compare equal.
        for (const auto& picture : exam->answerPanel->All<Picture>()) {
            if (picture->object->IsShown())
                shown.insert(picture->object->name + " " + std::to_string(picture->color.r));
        }
        if (const auto typed = exam.As<DigitExam>()) shown.insert(typed->digitInputPanel->GetAnswerText());
        return shown;
    }
};

class EachListTest : public ExamCourseTest, public testing::WithParamInterface<const char*> {};
class ExamLayoutTest : public ExamCourseTest,
                       public testing::WithParamInterface<std::tuple<const char*, const char*>> {};

}  // namespace

TEST_P(EachListTest, WhatTheScreenShowedIsWhatCountsAsRightAlsoForWhoTapsTwiceAndWithTwoFingers) {
    SignInAndOpenBrief(GetParam());
    // From here on taps are doubled and a second finger lands beside the first, and still each
    // exam must log four questions with full marks exactly once.
    secondTapAfter = 0.1f;
    secondFinger = {40, 0};
    Push("BriefStartButton");
    for (ExamType type : player.Manager()->Exams()) {
        Wait(0.4f);
        SkipExample();
        Tap("ReadyButton");
        for (int question = 0; question < 4; ++question) {
            AnswerBySight(question);
        }
        Wait(0.5f);
        EXPECT_EQ(Logged(TraitsOf(type).name + " | Num Of Questions: 4 | Score: 4"), 1) << TraitsOf(type).name;
    }
}

TEST_P(EachListTest, AnExampleRunsAsAtFirstAfterACancelInItsDemonstrationAndWhenRepeated) {
    SignInAndOpenBrief(GetParam());
    for (ExamType type : player.Manager()->Exams()) {
        SCOPED_TRACE(TraitsOf(type).name);
        SkipTo(type);
        Tap("ExamStartButton");
        const auto atFirst = FirstExample();
        player.Answer(false);
        Play("wait 1.2 \n tap CancelAssessmentButton \n wait 0.4 \n tap YesButton \n wait 0.5");

        // The cancel has ended the whole assessment, so the brief is opened anew and the earlier
        // exams are passed over again.
        OpenBrief(GetParam());
        SkipTo(type);
        Tap("ExamStartButton");
        EXPECT_EQ(FirstExample(), atFirst);
        player.PlayExamples();
        Tap("RepeatButton");
        EXPECT_EQ(FirstExample(), atFirst);
        player.PlayExamples();
        player.PlayQuestions(4);
        EXPECT_EQ(Logged(TraitsOf(type).name + " | Num Of Questions: 4 | Score: 4"), 1);
        // The last exam is not cancelled, so the assessment ends and is saved, with the full marks
        // that `SkipTo` gave to the others.
        if (type == player.Manager()->Exams().back()) break;
        Play("tap CancelAssessmentButton \n wait 0.4 \n tap YesButton \n wait 0.5");
        OpenBrief(GetParam());
    }
    EXPECT_EQ(Saved().score_Total, 400);
}

INSTANTIATE_TEST_SUITE_P(Children, EachListTest, testing::Values("K12", "N2"));

TEST_F(ExamCourseTest, AnExampleShowsTheRightPictureAndJudgesNoneThatWasPicked) {
    SignInAndOpenBrief("K12");
    SkipTo(ExamType::Shape_Recognition);
    Tap("ExamStartButton");
    player.Answer(false);
    UntilShown("ExampleNote");
    const auto exam = player.CurrentExam().As<ChoiceExam>();
    // The wrong pick must bear no mark, while each right choice has one although nobody picked it.
    for (int index = 0; index < std::ssize(exam->choices); ++index)
        EXPECT_EQ(exam->choices[index]->mark->object->IsShown(), exam->correctChoices.contains(index)) << index;
}

TEST_F(ExamCourseTest, OnlyExactlyTheShownPicturesAreRightAndASecondTapOnDoneAnswersNothing) {
    SignInAndOpenBrief("K12");
    SkipTo(ExamType::Visual_Memory);
    SkipExample();
    Tap("ReadyButton");
    // One too many
    Play("exam answer right \n tap Choice7");
    // The place is looked up once, so the second tap lands there whether or not the button still
    // shows.
    const Vec2 done = PlaceOf(Shown("DoneButton"));
    TapAt(done);
    TapAt(done);
    ExpectText("Question 2 of 4");
    // One too few
    Play("exam answer right \n tap Choice0 \n tap DoneButton");
    // A slip that is taken back
    Play("exam answer wrong \n exam answer right \n exam answer wrong \n tap DoneButton");
    // Too many, too few and this wrong answer earn nothing; only the slip taken back scores, which
    // makes 1.
    player.Answer(false);
    EXPECT_EQ(Logged("Visual_Memory | Num Of Questions: 4 | Score: 1"), 1);
}

TEST_F(ExamCourseTest, TheAnswerLineHoldsSeventeenDigitsButNoSlipOfTheFingerAndCountsAtTheTimeOut) {
    SignInAndOpenBrief("N2");
    SkipTo(ExamType::Visual_Counting);
    SkipExample();
    Tap("ReadyButton");
    Watch();
    Play("second taps 0.1 \n tap Key8 \n tap Key1 \n second taps 0");
    // The second tap on the same key after 0.1 seconds is dropped, or this would read 8811.
    EXPECT_EQ(TextAt("AnswerLine/Digits"), "81");
    // With these, one 8 and seventeen 1s have been typed, and the line keeps the first 17 of the
    // 18 digits.
    for (int i = 0; i < 16; ++i) Tap("Key1");
    EXPECT_EQ(TextAt("AnswerLine/Digits"), "8" + std::string(16, '1'));
    // The second answer is right again once the stray 8 is deleted. Done is not tapped for it, so
    // its mark comes when the time runs out.
    Play("expect fits \n tap DoneButton \n exam answer right \n tap Key8 \n tap KeyDelete");
    UntilText("Task 4 of 7", 120);
    EXPECT_EQ(Logged("Visual_Counting | Num Of Questions: 4 | Score: 1"), 1);
}

TEST_F(ExamCourseTest, BesideARestingHandTwoThumbsTypeAndOnlyDuringTheExams) {
    SignInAndOpenBrief("K12");
    SkipTo(ExamType::Counting);
    SkipExample();
    Tap("ReadyButton");
    Watch();
    constexpr int HAND = 2;
    Press(PlaceOf(Shown("Prompt")), HAND);
    const auto press = [&](const std::string& name, int thumb) { Press(PlaceOf(Shown(name)), thumb); };
    // The thumbs overlap: the second presses before the first is lifted, and the first again
    // before the second is. Each press has to type its digit all the same.
    press("Key1", 0);
    press("Key2", 1);
    Release(0);
    press("Key3", 0);
    Release(1);
    Release(0);
    EXPECT_EQ(TextAt("AnswerLine/Digits"), "123");

    Push("CancelAssessmentButton");
    Push("YesButton");
    // The hand has to be lifted first, or it could be among the touches counted below. Outside the
    // exams the second thumb is ignored, which leaves 1.
    Release(HAND);
    press("AssessmentCapsule", 0);
    press("TitleLine/Title", 1);
    EXPECT_EQ(Input::TouchCount(), 1);
}

TEST_P(ExamLayoutTest, EveryPageHasItsPicturesAndFitsAtFourToThree) {
    const auto [language, list] = GetParam();
    Play(std::string("size 1440x1080 \n language ") + language);
    SignInAndOpenBrief(list);
    ExpectFits();
    Push("BriefStartButton");
    // Each pass checks the page after a second and then taps what it calls for; on a page with
    // nothing to tap it only waits on. The loop ends when the current exam is hidden, after the
    // last one.
    while (player.CurrentExam()->object->IsShown()) {
        Wait(1);
        ExpectFits();
        const Ref<Exam> exam = player.CurrentExam();
        for (const auto& picture : exam->object->All<Picture>())
            ASSERT_TRUE(picture->image.empty() || Resources::Exists(picture->image)) << picture->image;
        if (exam->AwaitsAnswer()) {
            player.Answer(true);
        } else if (exam->introPanel->object->IsShown()) {
            Tap("ExamStartButton");
        } else if (exam->getReadyPanel->object->IsShown()) {
            Tap("ReadyButton");
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Children, ExamLayoutTest,
                         testing::Combine(testing::Values("de", "th"), testing::Values("K12", "N2")));

}  // namespace ChildrenAssessment
