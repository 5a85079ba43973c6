/*
 * Names the assessment types and gives all of them the same settings.
 */
#include "assessment/assessment_config.h"

// Enumerators count from 0 and names from 1, so `TARVEL_02`, which is 1, becomes "TARVEL_02".
std::string NameOf(ASSESSMENTTYPE type) { return "TARVEL_0" + std::to_string(static_cast<int>(type) + 1); }

void AssessmentPresets::InitAllAssessmentConfig() {
    // Each preset gets its own copy. The maximum of 24 for the numbers fits one point a digit over
    // all four rounds, 4 + 8 + 4 + 8, so it has to follow a change of the lengths.
    tarvel01 = tarvel02 = tarvel03 = {
        .immediateRecall = {.numberOfRounds = 1, .pointPerCorrect = 1, .maxScore = 10},
        .imageRotation = {.numberOfRounds = 5, .pointPerCorrect = 1, .maxScore = 5},
        .imageFlip = {.numberOfDigitsToReverse = 5, .numberOfRounds = 2, .pointPerCorrect = 1, .maxScore = 10},
        .rememberNumbers = {.numberOfNormalRounds = 2,
                            .numberOfReversedRounds = 2,
                            .normalRoundsNumberOfDigits = {4, 8},
                            .reversedRoundsNumberOfDigits = {4, 8},
                            .pointPerCorrect = 1,
                            .maxScore = 24},
        .additionWithSymbols = {.numberOfRounds = 5, .maxScore = 10, .pointPerCorrect = 2},
        .delayedRecall = {.numberOfRounds = 1, .pointPerCorrect = 1, .maxScore = 10},
        .intellectualCapacity = {.pointPerCorrect = 1, .maxScore = 10}};
}
