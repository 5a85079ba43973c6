#pragma once

#include <string>

#include "records/tarvel_component.h"

namespace ChildrenAssessment {

enum class ExamType {
    Visual_Memory,
    Free_Recall,
    Exhaustive_Serial_Processing,
    Visual_Search,
    Counting,
    Shape_Recognition,
    Figure_Replication,
    Pattern_Recognition,
    Visual_Counting,
};

/// What is the same for an exam in both lists.
struct ExamTraits {
    /// Begins the keys of its texts.
    std::string name;
    /// Of its card and its question files.
    std::string fileStem;
    /// What it measures.
    TarvelComponent component;
};

const ExamTraits& TraitsOf(ExamType exam);

/// The result of one exam.
struct GenericScores {
    int score = 0;
    int correctAnsCount = 0;
    int maxScore = 0;
    int wrongAnsCount = 0;
    int numOfQuestions = 0;
};

}  // namespace ChildrenAssessment
