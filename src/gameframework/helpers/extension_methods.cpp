/*
 * Maps and averages scores, with each division left to Ratio.
 */
#include "gameframework/helpers/extension_methods.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/math/maths.h"

float ExtensionMethods::Fit(float value, float from1, float to1, float from2, float to2) {
    // From 0..10 onto 100..0, 5 gives 0.5 * -100 + 100 = 50, and 12 gives -20, which is clamped to
    // 0.
    float mapped = Ratio(value - from1, to1 - from1) * (to2 - from2) + from2;
    // The bounds are sorted first, since std::clamp needs the lower one in front.
    return std::clamp(mapped, std::min(from2, to2), std::max(from2, to2));
}

float ExtensionMethods::StdDev(std::span<const float> values) {
    float mean = Mean(values);
    float squares = 0;
    for (float value : values) squares += (value - mean) * (value - mean);
    return std::sqrt(Ratio(squares, static_cast<float>(values.size())));
}

float ExtensionMethods::Mean(std::span<const float> values) {
    return Ratio(std::accumulate(values.begin(), values.end(), 0.0f), static_cast<float>(values.size()));
}
