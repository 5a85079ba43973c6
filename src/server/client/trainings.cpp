#include "engine/core/log.h"
#include "engine/text/strings.h"
#include "server/client/record_lists.h"
#include "server/http.h"
#include "server/profile.h"

namespace {

/// What every body begins with.
Json Standing(const TrainingRecord& record) {
    return Json::Object({{"completedDays", record.CompletedDays},
                         {"completedSessionsToday", record.CompletedSessionsOfToday},
                         {"startAssessment", record.startAssessment},
                         {"status", NameOf(record.status)},
                         {"trainingProgramme", record.trainingProgramme}});
}

void SetDateIfAny(Json& body, std::string_view key, const std::string& date) {
    if (!date.empty() && !Strings::EqualIgnoringCase(date, "null")) body.Set(key, Unquoted(date));
}

/// What both updates end with.
std::string WithEnding(Json body, const TrainingRecord& record) {
    SetDateIfAny(body, "lastAttemptedDate", record.lastAttemptDate);
    SetDateIfAny(body, "endDate", record.EndDate);
    if (record.endAssessment > 0) body.Set("endAssessment", record.endAssessment);
    const std::string text = body.ToText();
    Log::Info("Update Training Record By ID: {}", text);
    return text;
}

std::string TrainingUpdatePath(int id) { return fmt::format("{}/{}", Endpoints::API_UPDATETRAININGRECORD, id); }

Training_Status StatusIn(const std::string& text) {
    using enum Training_Status;
    for (Training_Status status : {COMPLETED, IN_PROGRESS}) {
        if (Strings::Contains(text, NameOf(status))) return status;
    }
    return STARTED;
}

std::optional<TrainingRecord> ReadTraining(const Json& entry) {
    for (const Json* number : {&entry["id"], &entry["completedDays"], &entry["completedSessionsToday"],
                               &entry["startAssessment"]["id"], &entry["trainingProgramme"]["id"]}) {
        if (!number->IsInteger()) return std::nullopt;
    }
    TrainingRecord record{.a_id = entry["id"].AsInt(),
                          .CompletedDays = entry["completedDays"].AsInt(),
                          .CompletedSessionsOfToday = entry["completedSessionsToday"].AsInt(),
                          .StartDate = entry["startDate"].ToText(),
                          .EndDate = entry["endDate"].ToText(),
                          .startAssessment = entry["startAssessment"]["id"].AsInt(),
                          .endAssessment = IntegerOrZero(entry["endAssessment"]),
                          .status = StatusIn(entry["status"].ToText()),
                          .trainingProgramme = entry["trainingProgramme"]["id"].AsInt(),
                          .user = entry["user"]["id"].AsInt(),
                          .lastAttemptDate = Unquoted(entry["lastAttemptedDate"].ToText()),
                          .AccumBrainScoreOfToday = IntegerOrZero(entry["accumBrainScoreOfToday"]),
                          .TotalSessionsOfToday = IntegerOrZero(entry["totalSessionsOfToday"]),
                          .CompletedAvgBrainScore = IntegerOrZero(entry["completedAverageBrainScore"]),
                          .uploadStatus = 1};
    std::vector<int> scores;
    for (const Json& score : entry["averageBrainScores"].Items()) scores.push_back(score.AsInt());
    record.SetBrainScores(scores);
    return record;
}

}  // namespace

Routine Profile::CreateTrainingRecordtRecord(TrainingRecord record) {
    Json body = Standing(record).Set("startDate", Unquoted(record.StartDate));
    if (!record.EndDate.empty()) body.Set("endDate", record.EndDate);
    // The server takes the scores one level deeper here than in an update.
    body.Set("averageBrainScores",
             Json::Object().Set("averageBrainScores", std::vector<int>(TrainingRecord::MOST_DAYS)));
    return PostRecord(API_TRAININGRECORDS, body.ToText(), &Profile::createdTrainingID);
}

Routine Profile::UpdateTrainingRecordByID(TrainingRecord record, std::vector<int> avgBrainScores) {
    Log::Info("Uploading Avg Brain Score: {}", Json(avgBrainScores).ToText());
    Json body = Standing(record);
    body.Set("averageBrainScores", avgBrainScores)
        .Set("accumBrainScoreOfToday", record.AccumBrainScoreOfToday)
        .Set("totalSessionsOfToday", record.TotalSessionsOfToday)
        .Set("completedAverageBrainScore", record.CompletedAvgBrainScore);
    if (!record.StartDate.empty()) body.Set("startDate", Unquoted(record.StartDate));
    return PostRecord(TrainingUpdatePath(record.a_id), WithEnding(body, record));
}

Routine Profile::UpdateTrainingRecordByID(TrainingRecord record) {
    const Json body = Standing(record).Set("startDate", Unquoted(record.StartDate));
    return PostRecord(TrainingUpdatePath(record.a_id), WithEnding(body, record));
}

Routine Profile::QueryTrainingRecord(int userID) {
    HasFetchedTrainingRecordsFromServer = false;
    tmpTrainingRecord.clear();
    listedTrainings.clear();
    Request reply = Send(ApiCall(API_TRAININGRECORDS));
    co_await reply;
    if (auto listed = ListedRecords(reply, userID, ReadTraining)) {
        tmpTrainingRecord = std::move(listed->records);
        listedTrainings = std::move(listed->ids);
        HasFetchedTrainingRecordsFromServer = true;
    }
}

Routine Profile::DeleteTrainingRecordByID(int id) {
    Request reply = Request::Delete(fmt::format("{}{}/{}", url, API_TRAININGRECORDS, id), GetAPIHeader());
    co_await reply;
    trainingRecordIsGone = WasAccepted(reply) || reply.Status() == HTTP::NOT_FOUND;
    if (reply.Failed()) {
        Log::Error("API: deleteMyTrainingRecords Response: {}", reply.Error());
    } else {
        Log::Info("Training Record with ID: {} is Deleted", id);
    }
}
