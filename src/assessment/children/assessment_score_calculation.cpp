/*
 * Gathers exam results as weighted entries under the component they measure, and turns them into a
 * record. Being shown stamps the time and the age group; then the lists are cleared, `AddExam`
 * runs once for each exam, and `CalculateScore` closes the run. Nothing is cleared at the end, so
 * a new run has to begin with `ClearCognitiveComponentList`.
 */
#include "assessment/children/assessment_score_calculation.h"

#include <algorithm>
#include <numeric>

#include "assessment/assessment_scores.h"
#include "engine/text/date_time.h"
#include "records/util.h"
#include "server/profile.h"

namespace ChildrenAssessment {

namespace {

/// A hundred, shared among the list's exams of that component.
float WeightOf(TarvelComponent component, ASSESSMENTTYPE list) {
    switch (component) {
        case TarvelComponent::Memory:
            return 33.33f;
        case TarvelComponent::Attention:
            return 50;
        case TarvelComponent::SpatialSkills:
            // The K12 list has two spatial exams, shape recognition and figure replication, and
            // the N2 list has one. A change to those lists needs a matching change here.
            return list == ASSESSMENTTYPE::TARVEL_02 ? 50 : 100;
        default:
            return 100;
    }
}

/// The `AGEGRP` of someone of 60 or over.
int ElderlyAgeGroup(int age) {
    return static_cast<int>(age < 70 ? AGEGRP::AGEGROUP_5 : age < 80 ? AGEGRP::AGEGROUP_6 : AGEGRP::AGEGROUP_7);
}

}  // namespace

void AssessmentScoreCalculation::WhenShown() {
    const Ref<Profile> profile = Profile::instance;
    tmpDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT);
    // Without a profile, or for a user not marked as elderly, the group is 0, which is also the
    // value of `AGEGROUP_1`.
    currentAgeGrp =
        profile && profile->b_forElderly ? ElderlyAgeGroup(Profile::mmyyyyToAge(profile->d_dob->m_Data)) : 0;
}

void AssessmentScoreCalculation::AddExam(ExamType exam, const GenericScores& result, ASSESSMENTTYPE list) {
    const TarvelComponent component = TraitsOf(exam).component;
    componentLists[component].push_back(
        {static_cast<float>(result.score), static_cast<float>(result.maxScore), WeightOf(component, list)});
}

AssessmentRecord AssessmentScoreCalculation::CalculateScore(ASSESSMENTTYPE list) {
    const auto textOf = [&](TarvelComponent component) {
        return AssessmentRecord::GetComponentJson(componentLists[component]);
    };
    AssessmentRecord record{.assessmentDate = tmpDate,
                            .assessmentType = NameOf(list),
                            .ageGroup = currentAgeGrp,
                            .memoryComponentJson = textOf(TarvelComponent::Memory),
                            .attentionComponentJson = textOf(TarvelComponent::Attention),
                            .spatialComponentJson = textOf(TarvelComponent::SpatialSkills),
                            .decisionFlexibilityComponentJson = textOf(TarvelComponent::DecisionMaking)};
    // `ScoresOf` reads the lists back from the record's JSON, so they have to be in it by now. The
    // total is the plain sum of the four components, not their average.
    const AssessmentScores scores = ScoresOf(record);
    record.score_Total = std::accumulate(scores.begin(), scores.end(), 0);
    return record;
}

}  // namespace ChildrenAssessment
