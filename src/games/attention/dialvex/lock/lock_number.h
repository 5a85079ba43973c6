#pragma once

#include <string>
#include <vector>

enum class E_No_Direction { DIR_CW, DIR_AC };

/// One entry of a combination: a number, and the way in which the dial is turned to it.
struct LockNumber {
    /// The dial's numbers lie below this.
    static constexpr int FULL_TURN = 100;
    /// The most entries that a lock takes.
    static constexpr int uS_MAX_INPUT = 6;

    int uS_Number = 0;
    E_No_Direction Dir = E_No_Direction::DIR_CW;

    /// So many entries with multiples of `step`. Neighbours differ in their number.
    static std::vector<LockNumber> DrawCombination(int length, int step);

    /// The number at which the dial stands before it is turned to this one, the first of a combination. That is a short
    /// way off, or else only never a full circle.
    int StartOfDial(bool isNear) const;
    /// "R40" or "L10".
    std::string GetDisplayText() const;

    bool operator==(const LockNumber&) const = default;
};
