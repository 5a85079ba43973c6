#include <gmock/gmock.h>

#include "headband/spare/mental_state_data.h"
#include "records/rows/assessment_record.h"
#include "records/rows/completed_training_record.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/game_data.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/weekly_game_score.h"

// The forms are filled at run time: one that has lost step with its row's columns throws, or ends on the wrong one.
TEST(RowTextsTest, EachFormEndsOnItsRowsLastColumn) {
    const std::pair<std::string, const char*> CASES[] = {
        {GameData{.level = 7}.ToString(), "level=7]"},
        {GameBestStatistic{.b_descending = true}.ToString(), "b_descending=True}"},
        {GameBestComponentScore{.b_descending = true}.ToString(), "b_descending=True}"},
        {DailyGameScore{.difficultyScore = 7}.ToString(), "difficultyScore=7] "},
        {WeeklyGameScore{.difficultyScore = 7}.ToString(), "difficultyScore=7] "},
        {MonthlyGameScore{.difficultyScore = 7}.ToString(), "difficultyScore=7] "},
        {AssessmentRecord{.uploadStatus = 7}.ToString(), "uploadStatus=7]"},
        {CompletedTrainingRecord{.uploadStatus = 7}.ToString(), "uploadStatus=7]"},
        {MentalStateData{.level = 7, .eegData = "50|62"}.ToString(), "Level=7/nEEGData:50|62]"},
    };
    for (const auto& [text, ending] : CASES) EXPECT_THAT(text, testing::EndsWith(ending));
}
