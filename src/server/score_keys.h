#pragma once

#include "engine/storage/json.h"
#include "records/rows/gamescore.h"

/// The key of a score in the server's API, and the field of a row that holds it.
struct ScoreKey {
    const char* name;
    int Gamescore::* field;
    /// It is one of those whose mean is the behaviour score.
    bool isOfSkill = false;
};

inline constexpr ScoreKey SCORE_KEYS[] = {
    {"gameScore", &Gamescore::gameScore},
    {"eegScore", &Gamescore::eegScore},
    {"behaviourGameScore", &Gamescore::behaviourGameScore},
    {"difficultyScore", &Gamescore::difficultyScore},
    {"behaviourAttentionScore", &Gamescore::behaviourAttentionScore, true},
    {"behaviourMemoryScore", &Gamescore::behaviourMemoryScore, true},
    {"behaviourSpatialScore", &Gamescore::behaviourSpatialScore, true},
    {"behaviourDecisionScore", &Gamescore::behaviourDecisionScore, true},
    {"behaviourMultiTaskScore", &Gamescore::behaviourMultiTaskScore, true},
};

/// A row with the whole parts of the object's scores, and `missing` for each that is no number there.
inline Gamescore ReadScores(const Json& scores, int missing = 0) {
    Gamescore row;
    for (const auto& [name, field, _] : SCORE_KEYS)
        row.*field = scores[name].IsNumber() ? scores[name].AsInt() : missing;
    return row;
}
