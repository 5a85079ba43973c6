#pragma once

#include <algorithm>
#include <cmath>

#include "engine/math/maths.h"

/// What a round is like at a level from 1 to 12.
struct CrosvelDifficulty {
    static constexpr int MAX_LEVELSKILL = 12;
    static constexpr float MINCARSPEEDRATE = 1;
    static constexpr float MAXCARSPEEDRATE = 2;
    static constexpr float SAME_DIR = 6;
    static constexpr int MIN_DIR = 4;
    static constexpr float MAX_SPAWNTIME = 7;
    static constexpr int MIN_CARCOUNT = 10;
    static constexpr float CARRATE = 2.25f;

    explicit CrosvelDifficulty(int level) {
        const auto skill = static_cast<float>(level);
        const float share = skill / MAX_LEVELSKILL;
        i_oppDirectionChances = std::max(Truncate(SAME_DIR - std::sqrt(skill)), MIN_DIR);
        i_noOfRoadX = Truncate(share + 1);
        i_noOfRoadY = Truncate(2 * share + 1);
        i_maxCarClear = Truncate(CARRATE * skill + MIN_CARCOUNT);
        f_mincarSpeed = MINCARSPEEDRATE + share * MAXCARSPEEDRATE * 0.25f;
        f_maxcarSpeed = MINCARSPEEDRATE + share * MAXCARSPEEDRATE * 0.5f;
        f_maxSpawntime = Truncate((MAX_SPAWNTIME - 0.5f * std::sqrt(skill)) / 1.5f);
    }

    /// One in so many second lanes runs against the first.
    int i_oppDirectionChances;
    /// Column roads and row roads.
    int i_noOfRoadX;
    int i_noOfRoadY;
    int i_maxCarClear;
    float f_mincarSpeed;
    float f_maxcarSpeed;
    /// From one car of a lane to the next are fewer whole seconds than these.
    int f_maxSpawntime;
};
