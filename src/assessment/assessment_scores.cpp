/*
 * Turns a record into four component scores, and those into the programme family to recommend. An
 * adult's record is weighed question by question against the maxima of `tarvel01`, which have to
 * be filled before. Other records are worked out from their stored lists of exams.
 */
#include "assessment/assessment_scores.h"

#include <algorithm>

#include "assessment/assessment_config.h"
#include "engine/text/strings.h"
#include "records/rows/assessment_record.h"

namespace {

// Rounds down: 17 of 24 at weight 50 gives 850 / 24 = 35. A maximum of 0, as in presets not yet
// filled, gives 0 instead of a division by zero.
int Term(int score, int maxScore, int weight) {
    return maxScore == 0 ? 0 : std::clamp(score, 0, maxScore) * weight / maxScore;
}

int FromExams(const std::string& componentJson) {
    return AssessmentRecord::CalculateComponent(AssessmentRecord::GetComponentFromJson(componentJson));
}

}  // namespace

AssessmentScores ScoresOf(const AssessmentRecord& record) {
    if (!Strings::Contains(record.assessmentType, NameOf(ASSESSMENTTYPE::TARVEL_01))) {
        return {FromExams(record.attentionComponentJson), FromExams(record.memoryComponentJson),
                FromExams(record.spatialComponentJson), FromExams(record.decisionFlexibilityComponentJson)};
    }
    const AssessmentConfig& adult = AssessmentPresets::tarvel01;
    return {
        Term(record.score_Q4, adult.rememberNumbers.maxScore, 50) +
            Term(record.score_Q5, adult.additionWithSymbols.maxScore, 50),
        Term(record.score_Q1, adult.immediateRecall.maxScore, 50) +
            Term(record.score_Q6, adult.delayedRecall.maxScore, 50),
        Term(record.score_Q2, adult.imageRotation.maxScore, 50) + Term(record.score_Q3, adult.imageFlip.maxScore, 50),
        Term(record.score_Q7, adult.intellectualCapacity.maxScore, 100)};
}

std::string RecommendedFamily(const AssessmentScores& scores) {
    // The words stand in the order of the scores: {60, 40, 40, 80} has its first minimum at 1,
    // which gives "Memory".
    constexpr std::array FAMILY_FOR = {"Focus", "Memory", "CrossTraining", "Executive"};
    return FAMILY_FOR.at(std::ranges::min_element(scores) - scores.begin());
}
