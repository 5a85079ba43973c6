#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/storage/json.h"

struct Gamescore;

/// One finished level as the server takes it. Its times are UTC texts, "yyyy-MM-ddTHH:mm:ssZ".
struct GameResult {
    int gameId = 0;
    std::string timeplayed;
    /// Left empty, it is taken 2 s after the score panel has come.
    std::string completedTime;
    /// The points of the play.
    float gameScore = 0;
    float eegScore = 0;
    float behaviourScore = 0;
    float difficultyScore = 0;
    float attentionScore = 0;
    float memoryScore = 0;
    float spatialScore = 0;
    float decisionScore = 0;
    float multiScore = 0;
    int level = 0;
    std::string timezone;
    /// The game's behaviour row; null when there is none.
    Json behaviourTracking;

    /// A stored play with its behaviour row and the present time zone. One without a start began when it ended.
    static GameResult Of(const Gamescore& row);

    Json ToJson(std::optional<int64_t> mentalStateSession) const;
};
