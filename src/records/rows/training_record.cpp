#include "records/rows/training_record.h"

#include "engine/storage/json.h"

namespace {

constexpr std::string_view HISTORY = "averageBrainScores";

}  // namespace

std::string NameOf(Training_Status status) {
    if (status == Training_Status::COMPLETED) return "COMPLETED";
    return status == Training_Status::IN_PROGRESS ? "IN_PROGRESS" : "STARTED";
}

std::vector<int> TrainingRecord::BrainScores() const {
    const Json text = Json::Parse(avgBrainScoreJson).value_or(Json());
    std::vector<int> scores(MOST_DAYS);
    for (size_t day = 0; day < MOST_DAYS; ++day) scores[day] = text[HISTORY][day].AsInt();
    return scores;
}

void TrainingRecord::SetBrainScores(const std::vector<int>& scores) {
    avgBrainScoreJson = Json::Object().Set(HISTORY, scores).ToText();
}
