#include "tests/records/server_plays.h"

#include "engine/storage/json.h"
#include "engine/storage/settings.h"
#include "records/util.h"
#include "server/endpoints.h"

Gamescore PlayEndingAt(DateTime completed, int gameId, int level) {
    return {.Date = completed.AddMinutes(-2).Format(UTC_TIME_FORMAT),
            .gameId = gameId,
            .level = level,
            .behaviourMemoryScore = 80,
            .year = completed.Year(),
            .month = completed.Month(),
            .day = completed.Day(),
            .completionDate = completed.Format(UTC_TIME_FORMAT)};
}

void PostPlay(ScriptedServer& server, const std::string& token, const Gamescore& play) {
    const Json result = Json::Object({{"gameId", play.gameId},
                                      {"dateTimePlayed", play.Date},
                                      {"dateTimeCompleted", play.completionDate},
                                      {"gameScore", 1200},
                                      {"eegScore", 0},
                                      {"behaviourGameScore", 73.5f},
                                      {"difficultyScore", 40},
                                      {"behaviourAttentionScore", play.behaviourAttentionScore},
                                      {"behaviourMemoryScore", play.behaviourMemoryScore},
                                      {"behaviourSpatialScore", play.behaviourSpatialScore},
                                      {"behaviourDecisionScore", play.behaviourDecisionScore},
                                      {"behaviourMultiTaskScore", play.behaviourMultiTaskScore},
                                      {"level", play.level},
                                      {"timezone", "+00:00"}});
    const ServerReply reply =
        server.Answer({.method = "POST",
                       .path = Endpoints::API_UPLOADRESULT,
                       .headers = {{"authorization", "Bearer " + token}, {"tarvel-api-key", Settings::Get("api_key")}},
                       .body = result.ToText()});
    if (reply.status != 200) throw std::runtime_error("The server refused a play: " + reply.body);
}
