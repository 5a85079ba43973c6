#pragma once

#include <span>

#include "engine/core/chance.h"

/// Arithmetic that the games' scores share.
class ExtensionMethods {
public:
    /// Maps `value` from the first range onto the second and keeps it inside that. Either may run backwards.
    static float Fit(float value, float from1, float to1, float from2, float to2);
    /// The population standard deviation; 0 of fewer than two values.
    static float StdDev(std::span<const float> values);
    /// 0 of no values.
    static float Mean(std::span<const float> values);

    template <class List>
    static void Shuffle(List& list) {
        Chance::Shuffle(list);
    }
};
