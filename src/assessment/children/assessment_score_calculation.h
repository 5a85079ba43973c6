#pragma once

#include <map>

#include "assessment/assessment_config.h"
#include "assessment/children/exam_type.h"
#include "engine/core/component.h"
#include "records/rows/assessment_record.h"

namespace ChildrenAssessment {

/// Weighs the results of the exams, and makes the assessment's record of them.
class AssessmentScoreCalculation : public Component {
public:
    void ClearCognitiveComponentList() { componentLists.clear(); }
    void AddExam(ExamType exam, const GenericScores& result, ASSESSMENTTYPE list);
    AssessmentRecord CalculateScore(ASSESSMENTTYPE list);

    void WhenShown() override;

private:
    /// When the user entered the assessment.
    std::string tmpDate;
    int currentAgeGrp = 0;
    std::map<TarvelComponent, AssessmentRecord::Exams> componentLists;
};

}  // namespace ChildrenAssessment
