#pragma once

#include <algorithm>
#include <array>
#include <utility>

/// The colours that the deals number.
struct Inks {
    enum Ink { BLACK, WHITE, RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE, COUNT };

    /// Whether somebody red-green-blind takes one for the other.
    static bool LookAlike(int one, int other) {
        static constexpr std::array<std::pair<int, int>, 5> ALIKE{
            {{RED, ORANGE}, {RED, GREEN}, {ORANGE, GREEN}, {YELLOW, GREEN}, {BLUE, PURPLE}}};
        return std::ranges::count(ALIKE, std::pair(std::min(one, other), std::max(one, other))) > 0;
    }
};
