#pragma once

#include <array>
#include <vector>

enum class CardType { None, Pyramid, Draw, Stash };

/// Where a card lies: in the pyramid's row `Y` (1 is the apex) and column `X`, in the open row's slot `X`, or in the
/// storage slot `Y`.
struct CardPlace {
    CardType Type = CardType::None;
    int X = 0;
    int Y = 0;

    static constexpr CardPlace InPyramid(int row, int column) { return {CardType::Pyramid, column, row}; }
    static constexpr CardPlace InOpenRow(int slot) { return {CardType::Draw, slot, 7}; }
    static constexpr CardPlace InStash(int slot) { return {CardType::Stash, 7, slot}; }
    bool operator==(const CardPlace&) const = default;
};

/// The cards of one round, and the moves that change them. A card is 0 to 51: four suits from the Ace to the King.
struct PyramidBoard {
    static constexpr int NO_CARD = -1;
    static constexpr int ROWS = 6;
    static constexpr int PYRAMID_CARDS = 21;
    static constexpr int MOST_OPEN = 5;
    static constexpr int STASH_COUNT = 7;

    static int ValueOf(int card) { return card % 13 + 1; }
    static bool IsKing(int card) { return ValueOf(card) == 13; }
    static bool IsPair(int card, int other) { return ValueOf(card) + ValueOf(other) == 13; }
    /// Row by row from the apex.
    static std::vector<CardPlace> PyramidPlaces();

    /// No card of the pyramid lies on its like or its partner, or beside its like.
    static PyramidBoard Deal(int openSlots, int stashSlots);

    /// By row and column.
    std::array<std::array<int, ROWS>, ROWS + 1> Pyramid{};
    /// The top card of the pile is the last, and so is the card that was last pushed out of the open row.
    std::vector<int> Draw;
    std::vector<int> Discard;
    /// One entry a slot. The open row has its newest card first, and no gaps.
    std::vector<int> Open;
    std::vector<int> Stash;

    int At(CardPlace place) const;
    /// It holds a card that no other covers.
    bool IsFree(CardPlace place) const;
    std::vector<CardPlace> FreePlaces() const;
    int OpenCount() const;
    bool IsCleared() const;
    /// Whether a King or a pair can be taken. Pairs of a stored card with one outside the pyramid do not count.
    bool HasCountedMove() const;

    /// The pile must not be empty.
    void DrawCard();
    void ClearCard(CardPlace place);
    void ClearPair(CardPlace first, CardPlace second);
    void Store(CardPlace openCard, CardPlace slot);

private:
    bool Suits(int card, CardPlace place) const;
};
