#pragma once

#include "engine/database/table.h"

enum class Training_Status { STARTED, IN_PROGRESS, COMPLETED };

/// The name under which a status travels to the server.
std::string NameOf(Training_Status status);

/// One user's run through one training programme.
struct TrainingRecord {
    static constexpr size_t MOST_DAYS = 56;

    /// The server's id, or a provisional one until the record has been sent.
    int a_id = 0;
    int CompletedDays = 0;
    int CompletedSessionsOfToday = 0;
    std::string StartDate;
    std::string EndDate;
    int startAssessment = 0;
    int endAssessment = 0;
    Training_Status status = Training_Status::STARTED;
    int trainingProgramme = 0;
    int user = 0;
    std::string lastAttemptDate;
    /// The average brain score of each day; see `BrainScores`.
    std::string avgBrainScoreJson;
    int AccumBrainScoreOfToday = 0;
    int TotalSessionsOfToday = 0;
    int CompletedAvgBrainScore = 0;
    /// 0 not yet on the server, 1 on the server, -1 deleted here while the server still has it.
    int uploadStatus = 0;

    TABLE_ROW(TrainingRecord, a_id, CompletedDays, CompletedSessionsOfToday, StartDate, EndDate, startAssessment,
              endAssessment, status, trainingProgramme, user, lastAttemptDate, avgBrainScoreJson,
              AccumBrainScoreOfToday, TotalSessionsOfToday, CompletedAvgBrainScore, uploadStatus)

    std::string ToString() const;
    /// Closed, or with more days done or, on the same day, more of its games passed.
    bool IsFurtherThan(const TrainingRecord& other) const;
    /// The server has accepted it once. From then on its start stands between double quotes, as the server tells it.
    bool WasOnServer() const { return uploadStatus == 1 || StartDate.starts_with('"'); }
    /// It is neither closed nor cancelled.
    bool IsRunning() const { return status != Training_Status::COMPLETED && uploadStatus != -1; }

    /// The history in `avgBrainScoreJson`, cut or filled up with zeros to `MOST_DAYS` entries.
    std::vector<int> BrainScores() const;
    void SetBrainScores(const std::vector<int>& scores);
};
