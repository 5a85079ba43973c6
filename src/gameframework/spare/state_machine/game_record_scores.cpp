/*
 * Reads the weightage table, hands out its rows and publishes the score of a play through `Game2`
 * and `MainGame`.
 */
#include "gameframework/spare/state_machine/game_record_scores.h"

#include "gameframework/progress/main_game.h"
#include "gameframework/spare/state_machine/game2.h"
#include "gameframework/tables/game_table.h"
#include "training/training.h"

std::string GameRecordScores::GetTimezone() { return Game2::GetTimezone(); }

void GameRecordScores::LoadWeightageData() {
    if (!weightageAsset.empty()) dataList = GameTable::ReadNumbers(weightageAsset);
}

TableRow GameRecordScores::GetWeightageData(int index) const { return GameTable::RowAt(dataList, index); }

void GameRecordScores::SetScore() {
    Game2::c_score = sessionScore;
    // `MainGame` runs the saving and must exist, whereas `Training` is optional. The time played
    // is read at this call.
    MainGame::instance->StartRoutine(MainGame::instance->SaveGameTime(Game2::gameID, Game2::SecondsPlayed()));
    if (Training::instance) Training::instance->CompleteTrainingTask();
}
