#pragma once

#include <string>
#include <vector>

#include "assessment/adult/delayed_recall.h"

/// The adult assessment, and the children's K12 and N2 lists.
enum class ASSESSMENTTYPE { TARVEL_01, TARVEL_02, TARVEL_03 };

/// The name under which a record stores its type.
std::string NameOf(ASSESSMENTTYPE type);

/// Below 20, 20 to 39, ten years each from there, and 80 and above.
enum class AGEGRP { AGEGROUP_1, AGEGROUP_2, AGEGROUP_3, AGEGROUP_4, AGEGROUP_5, AGEGROUP_6, AGEGROUP_7 };

struct ImmediateRecall {
    int numberOfRounds = 0;
    int pointPerCorrect = 0;
    int maxScore = 0;
};

struct ImageRotation {
    int numberOfRounds = 0;
    int pointPerCorrect = 0;
    int maxScore = 0;
};

struct ImageFlip {
    int numberOfDigitsToReverse = 0;
    int numberOfRounds = 0;
    int pointPerCorrect = 0;
    int maxScore = 0;
};

struct RememberNumbers {
    int numberOfNormalRounds = 0;
    int numberOfReversedRounds = 0;
    /// One entry a round.
    std::vector<int> normalRoundsNumberOfDigits;
    std::vector<int> reversedRoundsNumberOfDigits;
    int pointPerCorrect = 0;
    int maxScore = 0;
};

struct AdditionWithSymbols {
    int numberOfRounds = 0;
    int maxScore = 0;
    int pointPerCorrect = 0;
};

struct IntellectualCapacity {
    int pointPerCorrect = 0;
    int maxScore = 0;
};

/// The settings of the adult assessment's seven scored questions, in the order of their slots.
struct AssessmentConfig {
    ImmediateRecall immediateRecall;
    ImageRotation imageRotation;
    ImageFlip imageFlip;
    RememberNumbers rememberNumbers;
    AdditionWithSymbols additionWithSymbols;
    DelayedRecall delayedRecall;
    IntellectualCapacity intellectualCapacity;
};

/// One configuration for each type of assessment.
struct AssessmentPresets {
    static inline AssessmentConfig tarvel01;
    static inline AssessmentConfig tarvel02;
    static inline AssessmentConfig tarvel03;

    /// The training hub fills them when it is created.
    static void InitAllAssessmentConfig();
};
