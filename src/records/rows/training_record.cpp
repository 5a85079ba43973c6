/*
 * Ranks two training records by progress and converts the daily brain scores between a vector and
 * the JSON text kept in the row.
 */
#include "records/rows/training_record.h"

#include <tuple>

#include "engine/storage/json.h"

namespace {

constexpr std::string_view HISTORY = "averageBrainScores";

std::tuple<bool, int, int> Progress(const TrainingRecord& run) {
    // A finished day keeps its count of games until the next one's first.
    const int gamesOfToday = run.TotalSessionsOfToday > 0 ? run.CompletedSessionsOfToday : 0;
    // Tuples compare from the left: a completed run beats any open one, and five days with no game
    // beat four days with three.
    return {run.status == Training_Status::COMPLETED, run.CompletedDays, gamesOfToday};
}

}  // namespace

std::string NameOf(Training_Status status) {
    if (status == Training_Status::COMPLETED) return "COMPLETED";
    return status == Training_Status::IN_PROGRESS ? "IN_PROGRESS" : "STARTED";
}

bool TrainingRecord::IsFurtherThan(const TrainingRecord& other) const { return Progress(*this) > Progress(other); }

std::vector<int> TrainingRecord::BrainScores() const {
    // A text that can't be parsed counts as an empty history, so the result still has `MOST_DAYS`
    // entries.
    const Json text = Json::Parse(avgBrainScoreJson).value_or(Json());
    std::vector<int> scores(MOST_DAYS);
    for (size_t day = 0; day < MOST_DAYS; ++day) scores[day] = text[HISTORY][day].AsInt();
    return scores;
}

void TrainingRecord::SetBrainScores(const std::vector<int>& scores) {
    avgBrainScoreJson = Json::Object().Set(HISTORY, scores).ToText();
}
