/*
 * Names the columns of a level row, limits their values and turns a row into the `Order` that
 * `GardenPlan::Deal` takes. `Check` has to come first, since `OrderOf` copies the values as they
 * are.
 */
#pragma once

#include <algorithm>

#include "gameframework/tables/table_row.h"
#include "games/decision/petalune/rules/garden_plan.h"

/// The columns of "levels.csv". A level has ten rows, and its five rounds read every other one.
struct PetaluneRow {
    enum Column {
        COLUMNS = 1,
        ROWS,
        SOIL_KINDS,
        FLOWER_KINDS,
        MARKS,
        FEWEST_SOILS,
        MOST_SOILS,
        // The level's first row decides these.
        POINTS,
        PENALTY,
        PASS_PERCENT,
    };

    static void Check(TableRow& row) {
        row.Clamp(COLUMNS, 2, GardenPlan::LONGEST_SIDE);
        row.Clamp(ROWS, 2, GardenPlan::LONGEST_SIDE);
        // The order of the clamps matters, as later limits use values already limited: a bed of 2
        // by 2 has 4 plots and so gets at most 4 flowers, not `MOST_PACKETS`, and the flowers in
        // turn cap the soils.
        const int plots = row.Whole(COLUMNS) * row.Whole(ROWS);
        row.Clamp(FLOWER_KINDS, 1, std::min(plots, GardenPlan::MOST_PACKETS));
        row.Clamp(SOIL_KINDS, 1, row[FLOWER_KINDS]);
        row.Clamp(MARKS, 0, plots);
        row.Clamp(FEWEST_SOILS, 1, 2);
        row.Clamp(MOST_SOILS, row[FEWEST_SOILS], 2);
        row.Clamp(POINTS, 1, 1000);
    }

    static GardenPlan::Order OrderOf(const TableRow& row) {
        return {.i_boardx = row.Whole(COLUMNS),
                .i_boardy = row.Whole(ROWS),
                .i_soilType = row.Whole(SOIL_KINDS),
                .i_flowerType = row.Whole(FLOWER_KINDS),
                .i_waterNeeded = row.Whole(MARKS),
                .i_minSoil = row.Whole(FEWEST_SOILS),
                .i_maxSoil = row.Whole(MOST_SOILS)};
    }
};
