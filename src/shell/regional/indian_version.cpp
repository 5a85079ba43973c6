/*
 * Turns a base price into rupees on a step that depends on the category.
 */
#include "shell/regional/indian_version.h"

#include <cmath>

#include "engine/math/maths.h"

int IndianVersion::ConvertToRupee(float originalValue, int category) const {
    const float step = category == 2 ? 50 : category == 3 || category == 4 ? 10 : 100;
    const float rupees = static_cast<float>(GetRupeeValue()) * originalValue;
    // At 75 rupees, 1.99 in category 2 is 149.25, cut to 100 and raised to 150; an exact 150
    // becomes 200.
    return Truncate(rupees - std::fmod(rupees, step) + step);
}
