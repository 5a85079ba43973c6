/*
 * Deals questions with one right choice and two wrong ones. Both Deal methods put the right choice
 * first while they pick the wrong ones, and let PlaceAnswer move it at the end and report its
 * index as `Answer`.
 */
#include "games/traffic/twinvo/rules/three_choices.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "games/traffic/twinvo/rules/inks.h"

namespace {

/// Moves the first choice, which is the right one, to a random place and gives that.
int PlaceAnswer(std::array<int, 3>& choices) {
    const int place = Chance::Below(3);
    // With place 2, {a, b, c} becomes {b, c, a}; with place 0 the range holds one element and
    // nothing moves.
    std::rotate(choices.begin(), choices.begin() + 1, choices.begin() + place + 1);
    return place;
}

}  // namespace

ColorQuestion ColorQuestion::Deal() {
    ColorQuestion deal{.asksMeaning = Chance::Hits(0.5f), .ink = Chance::Below(Inks::COUNT)};
    std::vector<int> others = Chance::Order(Inks::COUNT);
    // When the ink is asked for, neither the word nor a filler may be a colour that could be
    // mistaken for it.
    if (!deal.asksMeaning) std::erase_if(others, [&](int color) { return Inks::LookAlike(color, deal.ink); });
    deal.word = Chance::OneOf(others);
    const int asked = deal.asksMeaning ? deal.word : deal.ink;
    const int tempting = deal.asksMeaning ? deal.ink : deal.word;

    std::erase_if(others, [&](int color) { return color == asked || color == tempting; });
    // At least two colours must be left in `others` here.
    deal.choices = {asked, others[0], others[1]};
    // The colour that the player must ignore takes the place of one filler. When word and ink
    // agree there is none, and both fillers stay.
    if (tempting != asked) deal.choices[Chance::Between(1, 3)] = tempting;
    deal.Answer = PlaceAnswer(deal.choices);
    return deal;
}

SumQuestion SumQuestion::Deal(int difficulty) {
    const auto drawOperand = [&] {
        return Operand{Chance::Between(1, MAX_NUMBER + 1), difficulty > WORD_THRESHOLD && Chance::Hits(WORD_CHANCE)};
    };
    // Operators unlock in enum order: below difficulty 5 only ADD, from 5 SUBTRACT, from 10
    // MULTIPLY, from 15 DIVIDE.
    const int operators = std::min<int>(difficulty / OPERATOR_MULTIPLIER, DIVIDE) + 1;
    SumQuestion deal{.operation = Operator(Chance::Below(operators)), .left = drawOperand(), .right = drawOperand()};

    const int x = deal.left.value;
    const int y = deal.right.value;
    const int result = std::array{x + y, x - y, x * y, x}[deal.operation];
    // The dividend is built from the result so that the division comes out even: 3 and 4 become 12
    // ÷ 4 = 3. It can reach 144, so it is always shown in digits.
    if (deal.operation == DIVIDE) deal.left = {x * y};

    std::array misses = {-2, -1, 1, 2};
    Chance::Shuffle(misses);
    // Misses of a product are a whole factor off: 6 x 7 = 42 with step 7 may offer 35 and 56.
    // Operands are at least 1, so no miss equals the result.
    const int step = deal.operation == MULTIPLY ? Chance::OneOf(std::array{x, y}) : 1;
    deal.choices = {result, result + misses[0] * step, result + misses[1] * step};
    deal.Answer = PlaceAnswer(deal.choices);
    return deal;
}
