#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/math/maths.h"

/// Adds up a member or a function of each round: `SumOver(rounds, &Round::points)`. Truth values are counted.
template <class Round, class Measure>
auto SumOver(const std::vector<Round>& rounds, Measure measure) {
    decltype(+std::invoke(measure, rounds.front())) sum{};
    for (const Round& round : rounds) sum += std::invoke(measure, round);
    return sum;
}

/// 0 of no rounds.
template <class Round, class Measure>
float MeanOver(const std::vector<Round>& rounds, Measure measure) {
    return Ratio(SumOver(rounds, measure), rounds.size());
}

/// "3/5".
inline std::string OutOf(int part, int whole) { return std::to_string(part) + "/" + std::to_string(whole); }
