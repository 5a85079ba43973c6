/*
 * Holds the rules of the card pyramid: dealing it, telling which cards are free, finding moves and
 * carrying them out. Deal fills the pyramid from the pack and leaves the rest as the draw pile;
 * cards then pass through the open row into the discards, the storage or out of play. The open row
 * keeps its length and has its empty slots at the end, which OpenCount and DrawCard rely on. The
 * moves do not check whether they are allowed, so the caller must.
 */
#include "games/decision/cardovel/rules/pyramid_board.h"

#include <algorithm>

#include "engine/core/chance.h"

std::vector<CardPlace> PyramidBoard::PyramidPlaces() {
    std::vector<CardPlace> places;
    for (int row = 1; row <= ROWS; ++row) {
        for (int column = 0; column < row; ++column) places.push_back(CardPlace::InPyramid(row, column));
    }
    return places;
}

PyramidBoard PyramidBoard::Deal(int openSlots, int stashSlots) {
    PyramidBoard board{
        .Draw = Chance::Order(52), .Open = std::vector(openSlots, NO_CARD), .Stash = std::vector(stashSlots, NO_CARD)};
    // The order from the apex down matters: Suits reads the row above and the left neighbour,
    // which must have been dealt by then.
    for (CardPlace place : PyramidPlaces()) {
        // A place rules out five ranks at most, so twelve or more cards suit it.
        std::vector<int> suiting = board.Draw;
        // Two covered cards rule out their own rank and their partner's, the left neighbour its
        // own: 5 ranks, or 20 cards. The last place still chooses from 32 cards, so at least 12
        // remain.
        std::erase_if(suiting, [&](int card) { return !board.Suits(card, place); });
        std::erase(board.Draw, board.Pyramid[place.Y][place.X] = Chance::OneOf(suiting));
    }
    return board;
}

bool PyramidBoard::Suits(int card, CardPlace place) const {
    // A card covers columns X - 1 and X of the row above, as far as they exist. In row 4, column 3
    // covers just column 2; for the apex the range is empty.
    for (int column = std::max(place.X - 1, 0); column <= std::min(place.X, place.Y - 2); ++column) {
        const int covered = Pyramid[place.Y - 1][column];
        if (ValueOf(card) == ValueOf(covered) || IsPair(card, covered)) return false;
    }
    return place.X == 0 || ValueOf(card) != ValueOf(Pyramid[place.Y][place.X - 1]);
}

int PyramidBoard::At(CardPlace place) const {
    if (place.Type == CardType::Pyramid) return Pyramid[place.Y][place.X];
    return place.Type == CardType::Draw ? Open[place.X] : Stash[place.Y];
}

// The card at row Y, column X is covered by columns X and X + 1 of the next row; the bottom row
// and cards outside the pyramid have nothing over them.
bool PyramidBoard::IsFree(CardPlace place) const {
    if (At(place) == NO_CARD) return false;
    if (place.Type != CardType::Pyramid || place.Y == ROWS) return true;
    return Pyramid[place.Y + 1][place.X] == NO_CARD && Pyramid[place.Y + 1][place.X + 1] == NO_CARD;
}

std::vector<CardPlace> PyramidBoard::FreePlaces() const {
    std::vector<CardPlace> places = PyramidPlaces();
    for (int slot = 0; slot < std::ssize(Open); ++slot) places.push_back(CardPlace::InOpenRow(slot));
    for (int slot = 0; slot < std::ssize(Stash); ++slot) places.push_back(CardPlace::InStash(slot));
    std::erase_if(places, [&](CardPlace place) { return !IsFree(place); });
    return places;
}

int PyramidBoard::OpenCount() const { return static_cast<int>(std::ranges::find(Open, NO_CARD) - Open.begin()); }

bool PyramidBoard::IsCleared() const {
    return std::ranges::all_of(PyramidPlaces(), [&](CardPlace place) { return At(place) == NO_CARD; });
}

// Each pair comes up in both orders, so it is enough to test `one` for the pyramid. A card cannot
// match itself, since twice its value is even and 13 is odd.
bool PyramidBoard::HasCountedMove() const {
    const std::vector<CardPlace> places = FreePlaces();
    for (CardPlace one : places) {
        if (IsKing(At(one))) return true;
        for (CardPlace other : places) {
            const bool counts =
                one.Type == CardType::Pyramid || (one.Type == CardType::Draw && other.Type == CardType::Draw);
            if (counts && IsPair(At(one), At(other))) return true;
        }
    }
    return false;
}

// With two slots holding 5 and 9, drawing 20 leaves 20 and 5, and 9 goes to the discards. An empty
// last slot is not discarded.
void PyramidBoard::DrawCard() {
    if (Open.back() != NO_CARD) Discard.push_back(Open.back());
    Open.pop_back();
    Open.insert(Open.begin(), Draw.back());
    Draw.pop_back();
}

void PyramidBoard::ClearCard(CardPlace place) {
    if (place.Type == CardType::Pyramid) {
        Pyramid[place.Y][place.X] = NO_CARD;
    } else if (place.Type == CardType::Stash) {
        Stash[place.Y] = NO_CARD;
    } else {
        // The cards to the right move up one slot, and the last discard returns to the end, so the
        // row keeps its length.
        Open.erase(Open.begin() + place.X);
        Open.push_back(Discard.empty() ? NO_CARD : Discard.back());
        if (!Discard.empty()) Discard.pop_back();
    }
}

// The right-hand one goes first, since the open row closes up.
void PyramidBoard::ClearPair(CardPlace first, CardPlace second) {
    // With slots 1 and 3, clearing 1 first would move the other card to slot 2. For cards outside
    // the open row the order makes no difference.
    if (second.X > first.X) std::swap(first, second);
    ClearCard(first);
    ClearCard(second);
}

// The card is read before ClearCard closes the row up. The slot must be empty, or its card would
// be lost.
void PyramidBoard::Store(CardPlace openCard, CardPlace slot) {
    Stash[slot.Y] = At(openCard);
    ClearCard(openCard);
}
