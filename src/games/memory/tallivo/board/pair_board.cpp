/*
 * Deals a round as lists of item numbers and moves items between gaps and options. Deal draws the
 * digits, Move exchanges two items, and Guess and RightCards read the result from the gaps.
 */
#include "games/memory/tallivo/board/pair_board.h"

#include <algorithm>

#include "engine/core/chance.h"

namespace {

constexpr int EXTRA_OPTIONS = 2;

}  // namespace

PairBoard PairBoard::Deal(int NumPairs, int ImageSet, bool findImage) {
    PairBoard board{.Numbers = Chance::Order(DIGITS), .b_findImage = findImage};
    board.Numbers.resize(NumPairs);
    for (int digit : board.Numbers) board.Images.push_back(digit + DIGITS * Chance::Below(ImageSet));
    board.cards.assign(NumPairs, EMPTY);

    board.options = board.Wanted();
    for (int digit : Chance::Order(DIGITS)) {
        // 4 pairs get 6 options; 9 get 10, not 11.
        if (std::ssize(board.options) == std::min(NumPairs + EXTRA_OPTIONS, DIGITS)) break;
        // With an ImageSet of 2 the pairs use items 0 to 19, and extra pictures are 20 to 29.
        const int extra = findImage ? digit + DIGITS * ImageSet : digit;
        if (std::ranges::count(board.options, extra) == 0) board.options.push_back(extra);
    }
    if (findImage)
        Chance::Shuffle(board.options);
    else
        std::ranges::sort(board.options);
    return board;
}

void PairBoard::Move(Place from, Place to) {
    std::swap((from.Option ? options : cards).at(from.Index), (to.Option ? options : cards).at(to.Index));
    // An option put into an empty gap gets EMPTY in return. Erasing it shifts the later indices,
    // so older option places no longer hold.
    std::erase(options, EMPTY);
}

int PairBoard::Guess() const { return static_cast<int>(std::ranges::count(cards, EMPTY)); }

int PairBoard::RightCards() const {
    int right = 0;
    for (size_t pair = 0; pair < cards.size(); ++pair) right += cards[pair] == Wanted()[pair];
    return right;
}
