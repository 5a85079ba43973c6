#pragma once

#include <string>
#include <vector>

#include "assessment/children/exam_type.h"
#include "engine/core/component.h"
#include "gameframework/tables/level_system.h"

class Button;
class Label;
class Picture;

namespace ChildrenAssessment {

class ChildrenAssessmentManager;
class ExamStage;
class GetReadyPanel;
class ImageBarTimer;
class IntroPanel;
class TapAnimController;

/// The course that all exams take: the intro, an example as often as it is wanted, and the questions, each with its
/// clock. The children of its object are its pages, of which one is shown at a time.
class Exam : public Component {
public:
    /// An answer's time begins to run after so many seconds.
    static constexpr float GRACE_SECONDS = 10;

    ExamType examID = ExamType::Visual_Memory;
    Ref<ChildrenAssessmentManager> manager;
    Ref<LevelSystem> levelSystem;
    /// Goes from the intro straight to the get-ready page.
    bool skipInstructions = false;

    // The pages
    Ref<IntroPanel> introPanel;
    Ref<Object> noticePanel;
    /// None in an exam that has nothing to remember.
    Ref<ExamStage> stage;
    Ref<Object> answerPanel;
    Ref<GetReadyPanel> getReadyPanel;

    // On the notice
    Ref<Label> noticeText;
    Ref<Picture> noticePicture;

    /// On the get-ready page, which waits: the notices before a question are too short to be read aloud.
    Ref<Label> wholeTask;

    // On the answer page
    Ref<Label> prompt;
    Ref<ImageBarTimer> answerTimer;
    Ref<Button> doneBtn;
    /// Stands below the right answer to an example.
    Ref<Object> exampleSubText;
    Ref<TapAnimController> fingerTapAnimator;
    /// Takes all touches once the answer is in.
    Ref<Object> instructionCover;

    /// The example is running, whose answer counts for nothing.
    bool isInstructionMode = false;

    virtual void SetQuestionData(const std::string& resource);
    virtual int GetQuestionCount() const;
    /// Back to the intro.
    void Reset();
    /// `index` is the exam's place in its list, from 1.
    void SetTitlePanel(int index);
    std::string Title() const;

    /// Runs from the example to the last answer, and hands the result to the manager.
    Routine StartExam();
    /// Gives the answer as it stands, unless it is empty.
    void Done();
    bool AwaitsAnswer() const { return answerPanel->IsShown() && !hasAnswered; }

    void AfterFrame() override;

protected:
    static constexpr const char* WATCH_IMAGE = "assessment/children/art/watch.svg";

    /// What a question is worth, and its seconds after the grace.
    struct Terms {
        int scoreIncrement = 0;
        float answerTime = 15;
    };

    /// The example, and the demonstration of its answer.
    virtual Routine Tutorial() = 0;
    /// Puts a question, and ends when its answer is in.
    virtual Routine ShowQuestion(int index) = 0;
    virtual bool HasAnswer() const = 0;
    virtual bool AnswerIsRight() const = 0;
    virtual std::string Description() const;
    virtual std::string WholeTask() const;

    /// Hides the other pages.
    void Present(Ref<Object> page);
    /// Shows a sentence below a picture: `co_await Tell(text, 3)`.
    Seconds Tell(const std::string& text, float seconds, const std::string& image = WATCH_IMAGE);
    Seconds AnnounceExample();
    void SetExampleTitle();
    /// An instruction with its picture, and then the items on the stage.
    Routine ShowItems(std::string instruction, std::vector<std::string> items, std::string image = WATCH_IMAGE);
    /// Shows the answer page until Done is pressed or the time is over.
    Routine Ask(std::string question, Terms newTerms);

    /// Seconds for which an answer stays in view.
    float lingerTime = 0;

private:
    void Judge();

    Terms terms;
    GenericScores genericScore;
    bool hasAnswered = false;
};

}  // namespace ChildrenAssessment
