/*
 * Draws combinations, and works out where the dial starts and how an entry reads.
 */
#include "games/attention/dialvex/lock/lock_number.h"

#include "engine/core/chance.h"
#include "shell/maths/math_misc.h"

std::vector<LockNumber> LockNumber::DrawCombination(int length, int step) {
    std::vector<LockNumber> combination;
    while (std::ssize(combination) < length) {
        std::vector<int> numbers;
        // With step 10, a draw of 97 rounds to 100, which wraps to 0.
        for (int draw = 0; draw < FULL_TURN - 1; ++draw) numbers.push_back(MathMisc::Round_i(draw, step) % FULL_TURN);
        // Drops every copy of the last number, so the step must leave others to draw from.
        if (!combination.empty()) std::erase(numbers, combination.back().uS_Number);
        combination.push_back(
            {Chance::OneOf(numbers), Chance::Hits(0.5f) ? E_No_Direction::DIR_CW : E_No_Direction::DIR_AC});
    }
    return combination;
}

int LockNumber::StartOfDial(bool isNear) const {
    constexpr int SHORT_WAY = 30;
    if (!isNear) return uS_Number == 0 ? FULL_TURN / 2 : 0;
    // A clockwise turn lowers the number at the mark, so R40 starts at 70 and L10 at 80. Adding 70
    // rather than taking 30 away keeps the sum from going negative.
    return (uS_Number + (Dir == E_No_Direction::DIR_CW ? SHORT_WAY : FULL_TURN - SHORT_WAY)) % FULL_TURN;
}

std::string LockNumber::GetDisplayText() const {
    return (Dir == E_No_Direction::DIR_AC ? "L" : "R") + std::to_string(uS_Number);
}
