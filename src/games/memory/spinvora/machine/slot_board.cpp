/*
 * Draws the parts of a round by chance and works out which symbol each frame hides.
 */
#include "games/memory/spinvora/machine/slot_board.h"

#include <algorithm>

#include "engine/core/chance.h"

void SlotBoard::DrawStrips() {
    for (Strip& strip : reelSymbol) {
        int last = 0;
        for (int& symbol : strip) last = symbol = (last + Chance::Between(1, SYMBOLS)) % SYMBOLS;
    }
}

void SlotBoard::DrawStops() {
    for (int& stop : rng) stop = Chance::Below(SYMBOLS);
}

void SlotBoard::DrawFrames(int count) {
    // Cutting a shuffled list keeps the cells distinct; `count` must not exceed the number of
    // cells.
    framePositions = Chance::Order(ROWS * activeReels);
    framePositions.resize(count);
}

void SlotBoard::DrawOptions(int count) {
    randomAnswer.clear();
    const auto offer = [&](int symbol) {
        if (std::ssize(randomAnswer) < count && std::ranges::count(randomAnswer, symbol) == 0)
            randomAnswer.push_back(symbol);
    };
    for (int frame = 0; frame < std::ssize(framePositions); ++frame) offer(FrameAnswer(frame));
    for (int symbol : Chance::Order(SYMBOLS)) offer(symbol);
    Chance::Shuffle(randomAnswer);
}

int SlotBoard::FrameAnswer(int frame) const {
    const int reel = ReelOf(frame);
    // The stop lies above the window, hence the 1: stop 15 shows position (15 + 0 + 1) % 16 = 0 in
    // the top row.
    return reelSymbol[reel][(rng[reel] + RowOf(frame) + 1) % SYMBOLS];
}
