/*
 * Answers sine and cosine from tables that are filled on the first call of each function.
 */
#include "shell/maths/math_c.h"

#include <array>
#include <cmath>

#include "engine/math/maths.h"

namespace {

constexpr int TABLE_SIZE = 360;
constexpr float FULL_TURN = 2 * PI;

using Table = std::array<float, TABLE_SIZE>;

Table Tabulate(float (*function)(float)) {
    Table table;
    float angle = 0;
    for (float& entry : table) {
        entry = function(angle);
        angle += FULL_TURN / TABLE_SIZE;
    }
    return table;
}

// Truncation drops the fraction of a degree: 100.7 degrees reads entry 100. A negative remainder
// is moved up by a turn, so −90.5 degrees gives −90 and reads entry 270.
float LookUp(const Table& table, float angle) {
    const int index = Truncate(angle * (TABLE_SIZE / FULL_TURN)) % TABLE_SIZE;
    return table[index < 0 ? index + TABLE_SIZE : index];
}

}  // namespace

float MathC::Sin(float rr) {
    static const Table sines = Tabulate(sinf);
    return LookUp(sines, rr);
}

float MathC::Cos(float rr) {
    static const Table cosines = Tabulate(cosf);
    return LookUp(cosines, rr);
}
