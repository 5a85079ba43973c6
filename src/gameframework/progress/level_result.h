#pragma once

#include <string>

#include "engine/text/date_time.h"

/// What one finished level is stored and uploaded with.
struct LevelResult {
    /// When the game's scene started, in UTC: "yyyy-MM-ddTHH:mm:ssZ".
    std::string startTimeString;
    int gameID = 0;
    /// The points of the play.
    float score = 0;
    // From 0 to 100.
    float gamescore = 0;
    float EEGscore = 0;
    float behaviourscore = 0;
    int attention = 0;
    int memory = 0;
    int spatial = 0;
    int decision = 0;
    int multitask = 0;
    float difficultyscore = 0;
    int level = 1;
    /// In UTC.
    DateTime end;
};
