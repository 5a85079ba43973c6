/*
 * Drives an exam from its example to its result. StartExam goes through the tutorial and the
 * get-ready page until no repeat is wanted, then runs the questions in turn and judges each one
 * once its routine has ended. Ask stores the terms that Judge reads afterwards, so a question that
 * did not go through Ask would be scored on the terms of the one before. Derived classes supply
 * the questions and decide whether there is an answer and whether it is right.
 */
#include "assessment/children/exams/exam.h"

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/widgets/exam_stage.h"
#include "assessment/children/widgets/get_ready_panel.h"
#include "assessment/children/widgets/image_bar_timer.h"
#include "assessment/children/widgets/intro_panel.h"
#include "assessment/children/widgets/tap_anim_controller.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "shell/localization/localized.h"
#include "shell/popups/debug_text_popup.h"

namespace ChildrenAssessment {

void Exam::SetQuestionData(const std::string& resource) {
    levelSystem->levelObj = resource;
    levelSystem->ReloadTextData();
}

int Exam::GetQuestionCount() const { return levelSystem->i_level; }

void Exam::Reset() { Present(introPanel->object); }

void Exam::SetTitlePanel(int index) {
    const int examCount = std::ssize(manager->Exams());
    introPanel->Setup(Title(), Localized("Task_Subtitle", std::to_string(index), std::to_string(examCount)),
                      Localized("Questions_Subtitle", std::to_string(GetQuestionCount())), Description());
    introPanel->ShowPlace(index, examCount);
    wholeTask->text = WholeTask();
}

std::string Exam::Title() const { return Localized(TraitsOf(examID).name + "_Title"); }

std::string Exam::Description() const { return Localized(TraitsOf(examID).name + "_Desc"); }

std::string Exam::WholeTask() const { return Localized(TraitsOf(examID).name + "_Task"); }

Routine Exam::StartExam() {
    isInstructionMode = true;
    // The body runs at least once, so the get-ready page appears even when the tutorial is
    // skipped.
    do {
        if (!skipInstructions) {
            Run tutorial = StartRoutine(Tutorial());
            co_await tutorial;
        }
        manager->SetTopTitleText(Title());
        Present(getReadyPanel->object);
        co_await Until([&] { return getReadyPanel->HasDecided(); });
    } while (getReadyPanel->Repeat());
    isInstructionMode = false;

    const int count = GetQuestionCount();
    // Assigns a fresh result, so a second run does not add to the counts and points of the first.
    genericScore = {.numOfQuestions = count};
    for (int index = 0; index < count; ++index) {
        manager->SetTopTitleText(Localized("Question_Title", std::to_string(index + 1), std::to_string(count)));
        Run question = StartRoutine(ShowQuestion(index));
        co_await question;
        Judge();
        if (lingerTime > 0) co_await Seconds(lingerTime);
    }
    manager->ExamFinished(examID, genericScore);
}

// There are only two outcomes: when the time runs out, the answer is judged as it stands, and what
// is not right counts as wrong. The maximum grows in both cases, so after questions worth 2 and 3
// points with only the first one right, the score is 2 of 5.
void Exam::Judge() {
    const bool right = AnswerIsRight();
    ++(right ? genericScore.correctAnsCount : genericScore.wrongAnsCount);
    genericScore.maxScore += terms.scoreIncrement;
    if (right) genericScore.score += terms.scoreIncrement;
    if (manager->testAids) DebugTextPopup::Instance()->ShowDebugText(right ? "Correct" : "Incorrect");
}

// Only direct children are hidden, so a page has to be one of them, or it would stay up beside the
// next.
void Exam::Present(Ref<Object> page) {
    for (const auto& child : object->Children()) child->Hide();
    page->Show();
}

// Fills and shows the notice at once, but the waiting is left to the caller, who has to await the
// returned value. Colour and rotation are put back because all notices share the one picture.
Seconds Exam::Tell(const std::string& text, float seconds, const std::string& image) {
    noticeText->text = text;
    noticePicture->image = image;
    noticePicture->color = Color::White;
    noticePicture->object->rotation = 0;
    Present(noticePanel);
    return Seconds(seconds);
}

Seconds Exam::AnnounceExample() { return Tell(Localized("Example_Header"), 2, "shell/art/pointing_hand.svg"); }

void Exam::SetExampleTitle() { manager->SetTopTitleText(Localized("Example_Question")); }

Routine Exam::ShowItems(std::string instruction, std::vector<std::string> items, std::string image) {
    co_await Tell(instruction, 3, image);
    Present(stage->object);
    Run flashing = StartRoutine(stage->Flash(items));
    co_await flashing;
}

Routine Exam::Ask(std::string question, Terms newTerms) {
    terms = newTerms;
    hasAnswered = false;
    prompt->text = question;
    for (const auto& part : {answerTimer->object, exampleSubText, fingerTapAnimator->object, instructionCover})
        part->Hide();
    doneBtn->object->Show();
    Present(answerPanel);

    // Ends on an answer or when grace and answer time are both used up, which is 10 + 15 = 25
    // seconds with the default terms.
    for (float elapsed = 0; !hasAnswered && elapsed <= GRACE_SECONDS + terms.answerTime;
         elapsed += Clock::FrameTime()) {
        answerTimer->object->SetActive(elapsed > GRACE_SECONDS);
        // Above 1 during the grace, while the bar is hidden, and then falling to 0: with 15
        // seconds to answer, 16 seconds elapsed give 1 - 6 / 15 = 0.6. The answer time is a
        // divisor here and must not be zero.
        answerTimer->SetTimerBar(1 - (elapsed - GRACE_SECONDS) / terms.answerTime);
        co_await NextFrame();
    }

    // Also needed when the time has run out, as AwaitsAnswer would otherwise stay true while the
    // answer page is in view.
    hasAnswered = true;
    answerTimer->object->Hide();
    doneBtn->object->Hide();
    instructionCover->Show();
}

void Exam::Done() {
    // The loop in Ask sees the flag on its next pass. Without an answer the press has no effect
    // and the clock runs on.
    if (HasAnswer()) hasAnswered = true;
}

void Exam::AfterFrame() { doneBtn->interactable = HasAnswer(); }

}  // namespace ChildrenAssessment
