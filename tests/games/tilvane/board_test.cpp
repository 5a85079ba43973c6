/*
 * Checks that dealt boards of stacked tiles can be cleared, both for the level table and for
 * unusable rows. One helper plays a board to its end by taking random free pairs, another compares
 * the stacking with the places of the tiles. The tests read rows, let TilvaneRow::Check correct
 * them where needed and build a dealer from the result, in that order.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "engine/core/chance.h"
#include "gameframework/tables/game_table.h"
#include "games/memory/tilvane/board/tile_dealer.h"
#include "games/memory/tilvane/tilvane_row.h"

namespace {

using enum TilvaneRow::Column;
using Board = std::vector<GamePiece>;

// The check is applied to the rows as they are read; nullptr gives the numbers as written.
std::vector<TableRow> Levels(TableRow::Check check) {
    return GameTable::ReadNumbers("games/memory/tilvane/levels.csv", check);
}

// The numbers are matched by position alone, so their order here has to be the one TileDealer
// expects.
TileDealer DealerOf(const TableRow& row) {
    return {row.Whole(PAIRS), row.Whole(SYMBOLS), row.Whole(COLUMNS), row.Whole(ROWS), row.Whole(LAYERS)};
}

/// Takes off free pairs in a random order for as long as there are any, and gives the number of tiles left.
size_t LeftAfterRandomPlay(const Board& board) {
    std::set<int> left;
    for (int tile = 0; tile < std::ssize(board); ++tile) left.insert(tile);
    while (true) {
        std::set<int> covered;
        // A tile names the tiles it rests on, and those cannot be taken yet. The NONE of tiles
        // with fewer supports does no harm, as it is not among the tiles left. Both sets are
        // sorted, as set_difference requires.
        for (int tile : left) covered.insert({board[tile].covering1, board[tile].covering2});
        std::vector<int> free;
        std::ranges::set_difference(left, covered, std::back_inserter(free));
        Chance::Shuffle(free);

        std::map<int, int> seen;
        // emplace fails when the symbol has been seen, which makes this tile the second of a free
        // pair. With free tiles 4, 7 and 9 showing 1, 2 and 1, the search stops at 9, and seen
        // still knows 4 as its partner.
        auto second =
            std::ranges::find_if(free, [&](int tile) { return !seen.emplace(board[tile].symbol, tile).second; });
        if (second == free.end()) return left.size();
        left.erase(*second);
        left.erase(seen[board[*second].symbol]);
    }
}

/// A tile rests on exactly those tiles of the layer below that it overlaps, and overlaps none of its own.
bool IsSoundlyStacked(const Board& board) {
    for (int upper = 0; upper < std::ssize(board); ++upper) {
        const GamePiece& piece = board[upper];
        if (piece.layer > 0 && piece.covering1 == GamePiece::NONE) return false;
        // Looks just at earlier tiles, so a tile has to come after those it rests on.
        for (int lower = 0; lower < upper; ++lower) {
            const Vec2 apart = glm::abs(piece.place - board[lower].place);
            // Tiles half a step apart overlap, those a whole step apart do not. Two in the same
            // layer must not overlap either: they would count here without one naming the other.
            const bool overlaps = apart.x < 0.9f && apart.y < 0.9f && piece.layer - board[lower].layer <= 1;
            if (overlaps != (piece.covering1 == lower || piece.covering2 == lower)) return false;
        }
    }
    return true;
}

TEST(TilvaneBoardTest, EveryDealtBoardIsClearedWhicheverPairsAreTakenFirst) {
    const std::vector<TableRow> rows = Levels(TilvaneRow::Check);
    ASSERT_EQ(rows.size(), 100U);
    for (size_t index = 0; index < rows.size(); index += 2) {
        SCOPED_TRACE(index);
        const TileDealer dealer = DealerOf(rows[index]);
        int layered = 0;
        for (int deal = 0; deal < 40; ++deal) {
            const Board board = dealer.Deal();
            ASSERT_EQ(std::ssize(board), 2 * dealer.numPairs);
            ASSERT_TRUE(IsSoundlyStacked(board));
            ASSERT_EQ(LeftAfterRandomPlay(board), 0U);
            // Counts the deals whose last tile lies above the ground. Dealers with several layers
            // must use them in more than 30 of 40 deals, those with one layer never reach that.
            layered += board.back().layer > 0;
        }
        EXPECT_EQ(layered > 30, dealer.boardZ > 1);
    }
}

TEST(TilvaneBoardTest, TheLevelsNeedNoMending) {
    const std::vector<TableRow> written = Levels(nullptr);
    // Any cell that differs from the plain reading was corrected by the check, so the table itself
    // would hold a bad value.
    const std::vector<TableRow> checked = Levels(TilvaneRow::Check);
    for (size_t row = 0; row < written.size(); ++row) {
        for (int column = SHOW; column <= PASS_PERCENT; ++column) {
            EXPECT_EQ(written[row][column], checked[row][column]) << "row " << row << ", column " << column;
        }
    }
}

TEST(TilvaneBoardTest, BadRowsStillGiveBoardsThatCanBeCleared) {
    const std::vector<float> cases[] = {
        {1, 3, 1, 1, 10, 3, 0, 5, 3, 4, 70, 50, 60},   // few symbols on four layers
        {1, 3, 1, 1, 12, 12, 0, 2, 2, 1, 70, 50, 60},  // more tiles than cells
        {1, 3, 1, 1, 99, 99, 0, 99, 99, 99, 70, 50, 60},
        std::vector<float>(13, 0),
    };
    for (const std::vector<float>& cells : cases) {
        TableRow row("a bad row", cells);
        TilvaneRow::Check(row);
        for (int deal = 0; deal < 20; ++deal) {
            const Board board = DealerOf(row).Deal();
            ASSERT_GE(board.size(), 2U);
            // The number of pairs is read after the check, since the row may ask for more tiles
            // than the board can hold.
            ASSERT_EQ(std::ssize(board), 2 * row.Whole(PAIRS));
            ASSERT_EQ(LeftAfterRandomPlay(board), 0U);
        }
    }
}

}  // namespace
