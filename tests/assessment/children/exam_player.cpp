/*
 * Takes the children's exams by tapping, with a pause of app time before each tap. The script step
 * for whole exams hands its numbers to PlayAll, which gets past the brief and leads one exam after
 * another through its examples and then its questions. Both of those go through Answer, which lets
 * Enter pick or type and then presses Done. The current exam is asked of the manager on the shown
 * panel instead of being stored here, so that panel has to be on screen.
 */
#include "tests/assessment/children/exam_player.h"

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/exams/choice_exam.h"
#include "assessment/children/exams/digit_exam.h"
#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/digit_input_panel.h"
#include "assessment/children/widgets/get_ready_panel.h"
#include "assessment/children/widgets/intro_panel.h"
#include "engine/controls/button.h"
#include "server/profile.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace ChildrenAssessment {

namespace {

const DriveStep bornStep("born", "MMYYYY", [](Driver&, const StepWords& words) {
    Profile::instance->d_dob->m_Data = words.Word(0);
    Profile::instance->UpdateTrainingAssessmentVersion(Profile::mmyyyyToAge(words.Word(0)));
});

const DriveStep examsStep("exams", "RIGHT_ANSWERS...", [](Driver& driver, const StepWords& words) {
    std::vector<int> rightAnswers;
    for (int i = 0; i < words.Count(); ++i) rightAnswers.push_back(static_cast<int>(words.Number(i)));
    ExamPlayer(driver).PlayAll(rightAnswers);
});

// Any word other than "right" enters a wrong answer.
const DriveStep examAnswerStep("exam answer", "right|wrong", [](Driver& driver, const StepWords& words) {
    ExamPlayer(driver).Enter(words.Word(0) == "right");
});

}  // namespace

Ref<ChildrenAssessmentManager> ExamPlayer::Manager() const {
    return driver.Shown("AssessmentPanel")->Get<ChildrenAssessmentManager>();
}

Ref<Exam> ExamPlayer::CurrentExam() const { return Manager()->CurrentExam(); }

void ExamPlayer::Reach(Ref<Object> control) {
    driver.Wait(Player::person.reachSeconds);
    driver.Tap(control);
}

void ExamPlayer::AwaitQuestion() {
    const Ref<Exam> exam = CurrentExam();
    driver.WaitUntil([&] { return exam->AwaitsAnswer(); }, "a question");
}

void ExamPlayer::Enter(bool right) {
    AwaitQuestion();
    if (const auto typed = CurrentExam().As<DigitExam>()) {
        // A wrong answer is the right one with a 0 typed before it: for "42" the keys are 0, 4, 2.
        // Each character also serves as the index of its button, so the answer may hold digits
        // only.
        for (char digit : right ? typed->answer : "0" + typed->answer)
            Reach(typed->digitInputPanel->digitBtns.at(digit - '0')->object);
        return;
    }
    const auto picked = CurrentExam().As<ChoiceExam>();
    // A right answer taps all the correct choices, a wrong one just the first that is not correct.
    // With four choices of which 1 and 3 are correct, right taps 1 and 3, and wrong taps 0.
    for (int index = 0; index < std::ssize(picked->choices); ++index) {
        if (picked->correctChoices.contains(index) != right) continue;
        Reach(picked->choices[index]->object);
        if (!right) return;
    }
}

void ExamPlayer::Answer(bool right) {
    Enter(right);
    Reach(CurrentExam()->doneBtn->object);
}

void ExamPlayer::PlayExamples() {
    const Ref<Exam> exam = CurrentExam();
    const Ref<Object> getReady = exam->getReadyPanel->object;
    // The number of examples need not be known: after each answer either another example or the
    // get-ready page comes up, and the page ends the loop.
    while (true) {
        driver.WaitUntil([&] { return exam->AwaitsAnswer() || getReady->IsShown(); }, "an example");
        if (getReady->IsShown()) return driver.Wait(Player::person.reachSeconds);
        Answer(true);
    }
}

void ExamPlayer::PlayQuestions(int rightAnswers) {
    // Kept for the whole method, so that the last wait looks at this exam even if the manager has
    // gone on to another.
    const Ref<Exam> exam = CurrentExam();
    Reach(exam->object->FindBelow("ReadyButton"));
    // The right answers come first: with 3 of 10, questions 0 to 2 are answered right and 3 to 9
    // wrong. A number above the question count makes them all right.
    for (int question = 0; question < exam->GetQuestionCount(); ++question) Answer(question < rightAnswers);
    driver.WaitUntil([&] { return !exam->object->IsShown(); }, "the exam's end");
}

void ExamPlayer::PlayAll(const std::vector<int>& rightAnswers) {
    // Checked before the first tap, as each exam takes exactly one number from the list.
    if (rightAnswers.size() != Manager()->Exams().size())
        throw DriveFailure("the list has " + std::to_string(Manager()->Exams().size()) + " exams");
    const Ref<Object> brief = Manager()->parentalBriefPanel->object;
    if (brief->IsShown()) Reach(brief->FindBelow("BriefStartButton"));
    for (int right : rightAnswers) {
        const Ref<Object> start = CurrentExam()->object->FindBelow("ExamStartButton");
        if (start->IsShown()) Reach(start);
        PlayExamples();
        PlayQuestions(right);
    }
}

}  // namespace ChildrenAssessment
