#pragma once

#include "engine/database/table.h"

/// One play of one level. Its times are UTC texts, "yyyy-MM-ddTHH:mm:ssZ".
struct Gamescore {
    /// A level's averages are made of that many of its latest plays, which no clean-up takes.
    static constexpr int AVERAGED = 5;

    /// When the game was started.
    std::string Date;
    /// How many plays of this game and level came before.
    int index = 0;
    int gameId = 0;
    int level = 0;
    int gameScore = 0;
    int eegScore = 0;
    int behaviourGameScore = 0;
    int behaviourAttentionScore = 0;
    int behaviourMemoryScore = 0;
    int behaviourSpatialScore = 0;
    int behaviourDecisionScore = 0;
    int behaviourMultiTaskScore = 0;
    int behaviourScore = 0;
    int difficultyScore = 0;
    // The UTC day of completion.
    int year = 0;
    int month = 0;
    int day = 0;
    /// The play's event file while that has still to be sent.
    std::string fileName;
    /// 1 once the server has accepted the result.
    int uploadStatus = 0;
    /// When the level ended: the key that ties this row to its behaviour row and to the server's result.
    std::string completionDate;

    TABLE_ROW(Gamescore, Date, index, gameId, level, gameScore, eegScore, behaviourGameScore, behaviourAttentionScore,
              behaviourMemoryScore, behaviourSpatialScore, behaviourDecisionScore, behaviourMultiTaskScore,
              behaviourScore, difficultyScore, year, month, day, fileName, uploadStatus, completionDate)

    std::string ToString() const;
};
