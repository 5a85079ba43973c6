/*
 * Tests where a number lies in a range, and rounds numbers.
 */
#include "shell/maths/math_misc.h"

#include <cmath>

#include "engine/math/maths.h"

bool MathMisc::isBetweenPart(float Number, float Val_Min, float Val_Max, float StartPercentage, float EndPercentage) {
    const float range = Val_Max - Val_Min;
    return isBetween(Number, Val_Min + range * StartPercentage / 100, Val_Min + range * EndPercentage / 100);
}

float MathMisc::isWithinPercentage(float Number, float Val_Min, float Val_Max, uint16_t Parts) {
    const float parts = Parts;
    // Neighbouring parts share their edge and the lower one wins: of 4 parts over 0 to 100, 30
    // gives 50, but 25 gives 25. With `Parts` 0 the loop doesn't run.
    for (float part = 1; part <= parts; ++part) {
        const float upper = part / parts * 100;
        if (isBetweenPart(Number, Val_Min, Val_Max, upper - 1 / parts * 100, upper)) return upper;
    }
    return -1;
}

float MathMisc::Round(float value, int digits) {
    const float scale = std::pow(10.0f, static_cast<float>(digits));
    return std::nearbyint(scale * value) / scale;
}

int MathMisc::Round_i(int value, int digits) {
    // 25 to tens is 2.5 tens and so 20, while 35 gives 40.
    return digits * RoundToEven(1 / static_cast<float>(digits) * static_cast<float>(value));
}
