#pragma once

#include "engine/database/table.h"

/// One assessment that the user has taken.
struct AssessmentRecord {
    /// The exams of one component, each as [score, maxScore, weight].
    using Exams = std::vector<std::vector<float>>;

    /// The server's id, or a provisional one until the record has been sent.
    int assessmentID = 0;
    std::string assessmentDate;
    /// The name of an `ASSESSMENTTYPE`; between double quotes in a record that came from the server.
    std::string assessmentType;
    int ageGroup = 0;
    int score_Q1 = 0;
    int score_Q2 = 0;
    int score_Q3 = 0;
    int score_Q4 = 0;
    int score_Q5 = 0;
    int score_Q6 = 0;
    int score_Q7 = 0;
    int score_Total = 0;
    int userID = 0;
    int uploadStatus = 0;
    // Each holds an `Exams` list as JSON text.
    std::string memoryComponentJson;
    std::string attentionComponentJson;
    std::string spatialComponentJson;
    std::string decisionFlexibilityComponentJson;

    // The children's assessment keeps these in memory only.
    int memoryScore = 0;
    int attentionScore = 0;
    int spatialScore = 0;
    int decisionFlexibilityScore = 0;

    TABLE_ROW(AssessmentRecord, assessmentID, assessmentDate, assessmentType, ageGroup, score_Q1, score_Q2, score_Q3,
              score_Q4, score_Q5, score_Q6, score_Q7, score_Total, userID, uploadStatus, memoryComponentJson,
              attentionComponentJson, spatialComponentJson, decisionFlexibilityComponentJson)

    std::string ToString() const;

    /// The exams as the JSON text that the component columns hold.
    static std::string GetComponentJson(const Exams& component);
    /// No exams when the text is no such list.
    static Exams GetComponentFromJson(const std::string& jsonString);
    /// The sum of the weighted shares, rounded up. An exam without a `maxScore` adds nothing.
    static int CalculateComponent(const Exams& component);
};
