#pragma once

#include <cstdint>

/// Range tests, and rounding that takes halves to the even neighbour.
class MathMisc {
public:
    static bool isBetween(float Val, float Min, float Max) { return Min <= Val && Val <= Max; }
    /// Whether `Number` lies in the stretch of the range between the two percentages.
    static bool isBetweenPart(float Number, float Val_Min, float Val_Max, float StartPercentage, float EndPercentage);
    /// Of the range's equal parts the first that holds `Number`, as its upper edge in percent; −1 if none does.
    static float isWithinPercentage(float Number, float Val_Min, float Val_Max, uint16_t Parts);

    /// To that many decimal places.
    static float Round(float value, int digits);
    /// To a multiple of `digits`.
    static int Round_i(int value, int digits);
};
