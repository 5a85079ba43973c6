#pragma once

class TableRow;

/// The columns of "levels.csv". A level has ten rows, of which its rounds play every second one.
struct TilvaneRow {
    enum Column {
        /// Seconds in which symbols fade: of a new board, of freed tiles, and for each pair left after a wrong one.
        SHOW = 1,
        REVEAL,
        SHOW_PER_PAIR,
        PAIRS,
        SYMBOLS,
        /// 1 where the board may be turned.
        TURN,
        COLUMNS,
        ROWS,
        LAYERS,
        // The level's first row decides these.
        POINTS,
        PENALTY,
        PASS_PERCENT,
    };

    /// How many pictures there are for the symbols.
    static constexpr int PICTURES = 16;

    static void Check(TableRow& row);
};
