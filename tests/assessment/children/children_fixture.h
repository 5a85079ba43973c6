#pragma once

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/exams/exam.h"
#include "tests/assessment/children/exam_player.h"
#include "tests/training/hub_fixture.h"

namespace ChildrenAssessment {

/// The children's assessment, as a guest reaches it from the training tab.
class ChildrenFixture : public HubFixture {
protected:
    /// From the programme list to the brief; `list` is "K12" or "N2".
    void OpenBrief(const std::string& list) {
        Enter("AssessmentCapsule");
        Push("BeginAssessmentButton");
        Push("Age" + list + "Button");
    }
    void SignInAndOpenBrief(const std::string& list) {
        SignIn();
        OpenHub();
        OpenBrief(list);
    }
    /// From the brief to that exam's intro, with full marks in those before it.
    void SkipTo(ExamType type) {
        Push("BriefStartButton");
        while (player.CurrentExam()->examID != type)
            player.Manager()->ExamFinished(player.CurrentExam()->examID, {.score = 4, .maxScore = 4});
        Wait(0.4f);
    }
    /// From an exam's intro to its get-ready page, without the example.
    void SkipExample() {
        player.CurrentExam()->skipInstructions = true;
        Push("ExamStartButton");
    }
    /// The newest record, once it is saved.
    AssessmentRecord Saved() {
        WaitUntil([] { return !Hub()->isUpdatingRecords; }, "the saved assessment");
        Wait(0.5f);
        return Hub()->currentPreAssessmentRecord.value();
    }

    ExamPlayer player{*this};
};

}  // namespace ChildrenAssessment
