#pragma once

#include <cstdint>
#include <utility>
#include <vector>

/// The one source of chance. It draws the same numbers from the same seed on every machine.
class Chance {
public:
    static void Seed(uint32_t seed);

    /// From 0 to `count` − 1; 0 where there is nothing to choose from.
    static int Below(int count);
    /// From `low` up to, but without, `high`; `low` where both are equal.
    static int Between(int low, int high);
    /// From `low` to `high`, both included.
    static float Between(float low, float high);
    /// True with this probability.
    static bool Hits(float probability);

    /// The numbers from 0 to `count` − 1, shuffled.
    static std::vector<int> Order(int count);

    /// An empty list throws.
    template <class List>
    static auto OneOf(const List& list) {
        return list.at(Below(static_cast<int>(list.size())));
    }

    template <class List>
    static void Shuffle(List& list) {
        for (int last = static_cast<int>(list.size()) - 1; last > 0; --last)
            std::swap(list[last], list[Below(last + 1)]);
    }
};
