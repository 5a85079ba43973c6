/*
 * Fills both tables once, in steps of a 360th of a turn, and maps an angle to the entry at which
 * its index is cut off.
 */
#include "shell/spare/maths/math_c.h"

#include <cmath>

#include "engine/math/maths.h"

namespace {

constexpr float FULL_TURN = 2 * PI;

}  // namespace

const MathC* MathC::instance() {
    static const MathC tables;
    return &tables;
}

MathC::MathC() {
    float angle = 0;
    for (int entry = 0; entry < lookupTableSize; ++entry) {
        mSin[entry] = std::sin(angle);
        mCos[entry] = std::cos(angle);
        angle += FULL_TURN / lookupTableSize;
    }
}

int MathC::IndexOf(float angle) {
    // The remainder keeps the sign of a negative angle, so -90 has to become 270.
    const int index = Truncate(angle * (lookupTableSize / FULL_TURN)) % lookupTableSize;
    return index < 0 ? index + lookupTableSize : index;
}
