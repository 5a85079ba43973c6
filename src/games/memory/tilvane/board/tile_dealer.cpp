#include "games/memory/tilvane/board/tile_dealer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/chance.h"
#include "engine/core/log.h"

namespace {

using Pieces = std::vector<GamePiece>;
constexpr int NONE = GamePiece::NONE;
constexpr int MOST_ATTEMPTS = 2000;

enum class BoardStyle {
    /// Tiles stand in columns, each on top of one.
    Grid,
    /// Rows are shifted like bricks, and a tile rests on two.
    Stagger,
    /// Only the black squares of a chessboard are used.
    Alternate,
};

/// One try at a board, in which every cell that can hold a tile gets one by the toss of a coin.
class BoardAttempt {
public:
    explicit BoardAttempt(const TileDealer& wanted) : shape(wanted) {
        style = static_cast<BoardStyle>(Chance::Below(3));
        if (Chance::Hits(0.4f)) style = BoardStyle::Stagger;
        rows = shape.boardY + (style == BoardStyle::Alternate);
        cells.assign(shape.boardX * rows * shape.boardZ, NONE);
    }

    /// It may come out short of tiles.
    Pieces Build() {
        FillLayer(0);
        if (std::ssize(pieces) < shape.boardZ) return pieces;
        for (int layer = 1; layer < shape.boardZ; ++layer) FillLayer(layer);
        return pieces;
    }

private:
    void FillLayer(int layer) {
        for (int row = 0; row < rows; ++row) {
            for (int column = 0; column < Width(layer); ++column) TryCell(column, row, layer);
        }
    }

    void TryCell(int column, int row, int layer) {
        if (std::ssize(pieces) == 2 * shape.numPairs) return;
        if (style == BoardStyle::Alternate && column % 2 != row % 2) return;

        GamePiece piece{.layer = layer, .place = PlaceOf(column, row, layer)};
        if (layer > 0) {
            piece.covering1 = Cell(column, row, layer - 1);
            if (!Carries(piece.covering1)) return;
        }
        if (layer > 0 && style == BoardStyle::Stagger) {
            piece.covering2 = Cell(column + 1, row, layer - 1);
            if (!Carries(piece.covering2)) return;
        }
        if (!Chance::Hits(0.5f)) return;
        Cell(column, row, layer) = static_cast<int>(pieces.size());
        pieces.push_back(piece);
    }

    /// The board's first tile always stays free.
    static bool Carries(int index) { return index > 0; }
    int Width(int layer) const { return shape.boardX - (style == BoardStyle::Stagger ? layer : 0); }
    int& Cell(int column, int row, int layer) { return cells[(layer * rows + row) * shape.boardX + column]; }

    Vec2 PlaceOf(int column, int row, int layer) const {
        const Vec2 corner = Vec2(2 * column - Width(layer), shape.boardY - 2 * row) / 2.0f;
        if (style == BoardStyle::Grid) return corner + Vec2(0.55f, -0.55f);
        if (style == BoardStyle::Alternate) return (corner + Vec2(0.65f, -0.65f)) * Vec2(1, 0.8f);
        return corner + Vec2(row % 2 == 1 ? 0.25f : 0.75f, -0.5f);
    }

    const TileDealer& shape;
    BoardStyle style;
    int rows;
    /// The index of the tile in each cell.
    std::vector<int> cells;
    Pieces pieces;
};

Pieces FlatBoard(int tiles) {
    const auto columns = static_cast<int>(std::ceil(std::sqrt(tiles)));
    Pieces pieces;
    for (int i = 0; i < tiles; ++i)
        pieces.push_back({.place = Vec2(i % columns, -(i / columns)) - Vec2(columns, -columns) / 2.0f});
    return pieces;
}

/// The tiles without a symbol on which no other such tile rests.
std::vector<int> FreeToDeal(const Pieces& pieces) {
    std::vector<int> free;
    for (int index = 0; index < std::ssize(pieces); ++index) {
        auto restsOnIt = [index](const GamePiece& other) {
            return other.symbol == NONE && (other.covering1 == index || other.covering2 == index);
        };
        if (pieces[index].symbol == NONE && std::ranges::none_of(pieces, restsOnIt)) free.push_back(index);
    }
    return free;
}

/// While few tiles are free the highest go first, so that no tower is left over.
std::pair<int, int> ChoosePair(const Pieces& pieces, std::vector<int> free) {
    const auto count = static_cast<int>(free.size());
    if (count > 4) {
        const int first = Chance::Below(count - 1);
        const int second = Chance::Below(count - 1);
        return {free[first], free[second == first ? first + 1 : second]};
    }
    std::ranges::stable_sort(free, std::greater(), [&](int index) { return pieces[index].layer; });
    return {free[0], free[1]};
}

/// Takes the board apart from the top, pair by pair, as a player can after it. It fails where a single tile is free.
bool DealSymbols(Pieces& pieces, int numSymbols) {
    for (int pair = 0; 2 * pair < std::ssize(pieces); ++pair) {
        const std::vector<int> free = FreeToDeal(pieces);
        if (free.size() < 2) return false;
        const auto [first, second] = ChoosePair(pieces, free);
        pieces[first].symbol = pieces[second].symbol = pair % numSymbols;
    }
    return true;
}

}  // namespace

std::vector<GamePiece> TileDealer::Deal() const {
    for (int attempt = 0; attempt < MOST_ATTEMPTS; ++attempt) {
        Pieces pieces = BoardAttempt(*this).Build();
        if (std::ssize(pieces) == 2 * numPairs && DealSymbols(pieces, numSymbols)) return pieces;
    }
    Log::Warning("{} pairs don't fit a board of {} x {} x {}, and are laid out flat", numPairs, boardX, boardY, boardZ);
    Pieces pieces = FlatBoard(2 * numPairs);
    DealSymbols(pieces, numSymbols);
    return pieces;
}
