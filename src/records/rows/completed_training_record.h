/*
 * A plain row type whose fields TABLE_ROW lists for the database.
 */
#pragma once

#include "engine/database/table.h"

/// One finished training programme.
struct CompletedTrainingRecord {
    // UpdateCompletedTrainingRecord fills the first seven fields by position, so their order must
    // stay.
    int UserID = 0;
    int ProgrammeID = 0;
    std::string StartDate;
    std::string EndDate;
    int StartAssessmentRecID = 0;
    int EndAssessmentRecID = 0;
    int AverageBrainScore = 0;
    int uploadStatus = 0;

    TABLE_ROW(CompletedTrainingRecord, UserID, ProgrammeID, StartDate, EndDate, StartAssessmentRecID,
              EndAssessmentRecID, AverageBrainScore, uploadStatus)

    std::string ToString() const;
};
