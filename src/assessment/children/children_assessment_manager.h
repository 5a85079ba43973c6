#pragma once

#include <map>
#include <vector>

#include "assessment/assessment_config.h"
#include "assessment/children/exam_type.h"
#include "engine/core/component.h"

class Picture;
class TrainingAssessmentManager;

namespace ChildrenAssessment {

class AssessmentScoreCalculation;
class Exam;
class IntroPanel;

/// Leads through the children's assessment, which also serves people of 60 and over: the brief, the exams of one of
/// two lists, and on to the result.
class ChildrenAssessmentManager : public Component {
public:
    /// The exams for 5 to 12 years, and for 3 to 4.
    static const std::vector<ExamType> K12_Exams;
    static const std::vector<ExamType> N2_Exams;

    /// Each answer's verdict is flashed, and the J key passes an exam with 9 of 10.
    bool testAids = false;
    Ref<TrainingAssessmentManager> trainingManager;
    Ref<AssessmentScoreCalculation> assessmentScoreManager;
    Ref<IntroPanel> parentalBriefPanel;
    /// Tells the grown-up what to do for a child who cannot read.
    Ref<Object> parentalNote;
    Ref<Picture> backgroundImage;
    Ref<Object> cancelAssessmentButton;
    std::map<ExamType, Ref<Exam>> examObjects;

    ASSESSMENTTYPE currentAssessmentType = ASSESSMENTTYPE::TARVEL_02;

    /// Opens the brief, unless the hub's `AgeChoice` is the adult assessment.
    void SetAgeGroup(int choice);
    /// Closes the brief and opens the first exam.
    void StartExam();
    void ExamFinished(ExamType exam, const GenericScores& score);
    /// Clears the screen and leaves the menu one finger at a time, at the end or on a cancel.
    void AssessmentFinished();

    bool IsK12() const { return currentAssessmentType == ASSESSMENTTYPE::TARVEL_02; }
    const std::vector<ExamType>& Exams() const { return IsK12() ? K12_Exams : N2_Exams; }
    Ref<Exam> CurrentExam() const { return examObjects.at(Exams().at(currentExamIndex)); }
    void SetTopTitleText(const std::string& text);

    void EveryFrame() override;
    void WhenHidden() override { AssessmentFinished(); }

private:
    void InitChildrenAssessment(ASSESSMENTTYPE assessmentType);
    void ShowBrief();
    void OpenCurrentExam();

    int currentExamIndex = 0;
};

}  // namespace ChildrenAssessment
