/*
 * Turns a stored play into the record that is sent to the server. `Of` copies the row's scores and
 * times and adds the behaviour row, which it reads from the database, so
 * `DatabaseHandler::instance` must be there. `ToJson` then gives the fields the server's names and
 * adds the mental-state session, which the struct itself does not hold.
 */
#include "server/uploads/game_result.h"

#include "gameframework/game/game.h"
#include "records/database_handler.h"
#include "records/rows/gamescore.h"

GameResult GameResult::Of(const Gamescore& row) {
    // Designated initialisers must follow the order in which `GameResult` declares its fields, so
    // a field that is moved there has to be moved here too. The casts are needed because braces do
    // not allow narrowing to float.
    return {.gameId = row.gameId,
            .timeplayed = row.Date.empty() ? row.completionDate : row.Date,
            .completedTime = row.completionDate,
            .gameScore = static_cast<float>(row.gameScore),
            .eegScore = static_cast<float>(row.eegScore),
            .behaviourScore = static_cast<float>(row.behaviourGameScore),
            .difficultyScore = static_cast<float>(row.difficultyScore),
            .attentionScore = static_cast<float>(row.behaviourAttentionScore),
            .memoryScore = static_cast<float>(row.behaviourMemoryScore),
            .spatialScore = static_cast<float>(row.behaviourSpatialScore),
            .decisionScore = static_cast<float>(row.behaviourDecisionScore),
            .multiScore = static_cast<float>(row.behaviourMultiTaskScore),
            .level = row.level,
            .timezone = Game::GetTimezone(),
            .behaviourTracking = DatabaseHandler::instance->QueryBehaviourTracking(row.gameId, row.completionDate)};
}

Json GameResult::ToJson(std::optional<int64_t> mentalStateSession) const {
    Json record = Json::Object({{"mentalStateSession", mentalStateSession},
                                {"gameId", gameId},
                                {"dateTimePlayed", timeplayed},
                                {"dateTimeCompleted", completedTime},
                                {"gameScore", gameScore},
                                {"eegScore", eegScore},
                                {"behaviourGameScore", behaviourScore},
                                {"difficultyScore", difficultyScore},
                                {"behaviourAttentionScore", attentionScore},
                                {"behaviourMemoryScore", memoryScore},
                                {"behaviourSpatialScore", spatialScore},
                                {"behaviourDecisionScore", decisionScore},
                                {"behaviourMultiTaskScore", multiScore},
                                {"behaviourInfo", behaviourTracking},
                                {"level", level},
                                {"timezone", timezone}});
    // These two may be missing for a play. They are then left out of the record altogether and not
    // sent as null; the other fields are sent whatever they hold.
    for (const char* optional : {"mentalStateSession", "behaviourInfo"}) {
        if (record[optional].IsNull()) record.Remove(optional);
    }
    return record;
}
