// How the rows look in the log.

#include <fmt/args.h>
#include <fmt/format.h>

#include "engine/text/numbers.h"
#include "records/rows/assessment_record.h"
#include "records/rows/completed_training_record.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/game_data.h"
#include "records/rows/gamescore.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/training_record.h"
#include "records/rows/user_data.h"
#include "records/rows/weekly_game_score.h"

namespace {

// The overloads turn each column into text by its type, so `Describe` needs no case for any row. A
// text column goes into the log as it stands.
std::string TextOf(const std::string& text) { return text; }
std::string TextOf(int number) { return std::to_string(number); }
// Without an overload of its own a flag would convert to int and be logged as a number.
std::string TextOf(bool flag) { return Numbers::BoolText(flag); }
// A scoped enum converts to no number by itself, so a row with a status column compiles only
// because of this overload.
std::string TextOf(Training_Status status) { return NameOf(status); }

/// Fills the form with the row's columns, which it takes in order or by their position.
std::string Describe(const auto& row, std::string_view form) {
    // The store copies each string pushed into it, so the temporary results of `TextOf` may die
    // before the form is filled.
    fmt::dynamic_format_arg_store<fmt::format_context> columns;
    // The comma fold runs from left to right, so position 0 in a form is the first entry of
    // `Fields()`.
    std::apply([&](auto&... field) { (columns.push_back(TextOf(field)), ...); }, row.Fields());
    // The form is checked only at run time: a placeholder without a column throws, while a column
    // without a placeholder is silently left out.
    return fmt::vformat(form, columns);
}

// The tail of a form: the six scores that follow the date columns. Its placeholders are
// unnumbered, and fmt forbids mixing the two kinds, so the head before it has to use `{}` as well.
const std::string COMPONENT_SCORES =
    "behaviourAttentionScore={},  behaviourMemoryScore={}, behaviourSpatialScore={}, behaviourDecisionScore={}, "
    "behaviourMultiTaskScore={}, difficultyScore={}] ";

}  // namespace

std::string Gamescore::ToString() const {
    return Describe(
        *this,
        "[GameScore: Date={}, Index={}, gameId={},  level={}, gameScore={}, eegScore={}, behaviourGameScore={}, "
        "behaviourAttentionScore={}, behaviourMemoryScore={}, behaviourSpatialScore={}, behaviourDecisionScore={}, "
        "behaviourMultiTaskScore={}, behaviourScore={}, difficultyScore={}, year={}] month={}, day={}, "
        "filename={},uploadStatus={},completionDate{}");
}

std::string GameData::ToString() const { return Describe(*this, "[GameScore: Index={}, gameId={},  level={}]"); }

std::string GameBestStatistic::ToString() const {
    return Describe(*this,
                    "[GameBestStatistic: gameId={}, level={}, statisticName={}, statisticData={}, b_descending={}}}");
}

std::string GameBestComponentScore::ToString() const {
    return Describe(*this,
                    "[GameBestComponentScore: gameId={}, level={}, componentName={}, behaviourScore={}, gameScore={}, "
                    "EEGScore={} b_descending={}}}");
}

std::string DailyGameScore::ToString() const {
    return Describe(*this, "[DailyGameScore: Month={}/{}/{}, " + COMPONENT_SCORES);
}

// Three date columns and six scores fill the nine placeholders. A start of day 4, month 3, year
// 2024 is logged as 4/3/2024.
std::string WeeklyGameScore::ToString() const {
    return Describe(*this, "[WeeklyGameScore: StartDate={}/{}/{}, " + COMPONENT_SCORES);
}

std::string MonthlyGameScore::ToString() const {
    return Describe(*this, "[MonthlyGameScore: Month={}/{}, " + COMPONENT_SCORES);
}

// The columns run year, month, day, but the text shows the day first, hence the numbers. With
// 2024, 3, 7 in columns 0 to 2, `{2}/{1}/{0}` gives 7/3/2024. The clean-up dates begin at column
// 8.
std::string UserData::ToString() const {
    return Describe(*this,
                    "[To be Recorded Daily: {2}/{1}/{0}, Weekly: {5}/{4}/{3}, Monthly: {7}/{6} \n"
                    "To be Cleared Daily: {10}/{9}/{8}, Weekly: {13}/{12}/{11}, Monthly: {15}/{14}] ");
}

std::string AssessmentRecord::ToString() const {
    return Describe(
        *this,
        "[AssessmentRecord: id={}, assessmentDate={}, assessmentType={}, ageGroup={}, scores_Q1={}, score_Q2={}, "
        "score_Q3={}, score_Q4={}, score_Q5={}, score_Q6={}, score_Q7={}, score_Total={}, userID={}, uploadStatus={}]");
}

// Column 6 is left out of the text, which is why the placeholders are numbered.
std::string CompletedTrainingRecord::ToString() const {
    return Describe(*this,
                    "[UserID: id={0}, ProgrammeID={1}, StartDate={2}, EndDate={3}, StartAssessmentRecID={4}, "
                    "EndAssessmentRecID={5}, uploadStatus={7}]");
}

// The numbers are positions in the record's `TABLE_ROW` list. A column inserted there shifts those
// behind it, and the numbers here must follow. Columns 6 and 12 to 14 are not logged.
std::string TrainingRecord::ToString() const {
    return Describe(*this,
                    "[TrainingRecord: id={0}, CompletedDays={1}, CompletedSessionsOfToday={2}, StartDate={3}, "
                    "EndDate={4}, Status={7}, trainingProgramme={8}, user={9}, lastAttemptDate={10}, "
                    "startAssessment={5}, uploadStatus={15}, avgBrainScores={11}]");
}
