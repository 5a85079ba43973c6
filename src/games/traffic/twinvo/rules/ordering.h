#pragma once

#include <vector>

/// Different values that are to be tapped in rising or falling order.
struct Ordering {
    static constexpr int MIN_ITEMS = 4, MAX_ITEMS = 6;

    /// As they lie, and as they are to be tapped.
    std::vector<int> shown;
    std::vector<int> Items;
    bool descending = false;

    /// Of the values from `lowest` to `highest`.
    static Ordering Deal(int difficulty, int lowest, int highest);
};
