#include "games/memory/tilvane/tilvane_row.h"

#include "gameframework/tables/table_row.h"

void TilvaneRow::Check(TableRow& row) {
    for (Column seconds : {SHOW, REVEAL, SHOW_PER_PAIR}) row.Clamp(seconds, 0.1f, 60);
    row.Clamp(PAIRS, 1, PICTURES);
    row.Clamp(COLUMNS, 1, 8);
    row.Clamp(ROWS, 1, 4);
    row.Clamp(LAYERS, 1, 4);
    // Where two pairs of a layered board share a symbol, right moves can leave no free pair.
    row.Clamp(SYMBOLS, row.Whole(LAYERS) > 1 ? row[PAIRS] : 1, row[PAIRS]);
    row.Clamp(POINTS, 1, 1000);
    row.Clamp(PENALTY, 0, 1000);
    row.Clamp(PASS_PERCENT, 0, 100);
}
