#pragma once

#include "gameframework/tables/table_row.h"
#include "games/decision/budgetta/rules/shelf_deal.h"

/// The columns of "levels.csv", which has a row for each round of each level.
struct BudgettaRow {
    enum Column {
        GOODS = 1,
        GOODS_TO_BUY,
        QUESTION,
        LABELS,
        RATES = 6,
        POINTS,
        // The level's first row decides this.
        PASS_PERCENT = 9,
    };

    static void Check(TableRow& row) {
        row.Clamp(GOODS, 2, ShelfDeal::MAX_ITEMSIZE);
        row.Clamp(GOODS_TO_BUY, 1, row[GOODS]);
        row.Clamp(QUESTION, 0, 2);
        row.Clamp(LABELS, 0, row[GOODS_TO_BUY]);
        row.Clamp(RATES, 1, 7);
        row.Clamp(POINTS, 1, 1000);
    }

    static ShelfDeal::Order OrderOf(const TableRow& row) {
        return {.numGoods = row.Whole(GOODS),
                .itemSize = row.Whole(GOODS_TO_BUY),
                .questionMode = ShelfDeal::Question(row.Whole(QUESTION)),
                .numTaxDsc = row.Whole(LABELS),
                .taxDscRate = row.Whole(RATES)};
    }
};
