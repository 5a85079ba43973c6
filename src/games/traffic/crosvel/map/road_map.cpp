/*
 * Draws random road maps on a grid until one is playable. In each draw the rows are laid first and
 * the columns across them, so a junction arises where a column meets a cell that already has a
 * row. Junctions side by side merge into a larger one, whose lights are chosen afresh. Decorations
 * come last, as they need the cells that stayed empty.
 */
#include "games/traffic/crosvel/map/road_map.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "games/traffic/crosvel/map/crosvel_difficulty.h"

// On a few of the larger maps cars would crash whatever the player does.
RoadMap RoadMap::MapGeneration(const CrosvelDifficulty& difficulty) {
    constexpr int MOST_DRAWS = 100;
    RoadMap map = DrawMap(difficulty);
    // The draw above is the first, so at most 99 follow. If none is playable, the last one is
    // returned all the same.
    for (int draw = 1; draw < MOST_DRAWS && !map.IsPlayable(); ++draw) map = DrawMap(difficulty);
    return map;
}

RoadMap RoadMap::DrawMap(const CrosvelDifficulty& difficulty) {
    RoadMap map;
    map.i_oppDirectionChances = difficulty.i_oppDirectionChances;
    map.GenerateRoad(false, difficulty.i_noOfRoadY);
    map.GenerateRoad(true, difficulty.i_noOfRoadX);
    map.GenerateTrafficData();
    map.Decorate();
    return map;
}

// Each road lies on a higher line than the one before. One that would be the third side by side ends the laying.
void RoadMap::GenerateRoad(bool b_roadX, int count) {
    std::vector<int> possible = b_roadX ? std::vector{4, 5, 6, 7} : std::vector{4, 5, 6, 7, 8, 9};
    std::vector<int>& laid = b_roadX ? columns : rows;
    const auto isTaken = [&](int line) { return std::ranges::count(laid, line) > 0; };
    for (int road = 0, index = 0; road < count; ++road) {
        const bool leavesRoom = count >= 2 && road < (b_roadX ? 1 : 2);
        // The previous index is the lower bound, so no later road goes below an earlier one. For
        // the first of two columns the upper bound is 4 / 2 = 2, which leaves higher lines for the
        // second.
        index = Chance::Between(index, static_cast<int>(possible.size()) / (leavesRoom ? 2 : 1));
        const int line = possible[index];
        if (isTaken(line - 1) && isTaken(line - 2)) return;
        LayRoad(b_roadX, line);
        laid.push_back(line);
        // The same index now means the next higher line: once 5 is gone from 4, 5, 6, 7, index 1
        // is 6.
        possible.erase(possible.begin() + index);
    }
}

void RoadMap::LayRoad(bool b_roadX, int line) {
    for (int step = 0; step < (b_roadX ? mapSize.y : mapSize.x); ++step) {
        const Cell cell = b_roadX ? Cell(line, step) : Cell(step, line);
        if (At(cell) == EMPTY) {
            At(cell) = STRAIGHT;
        } else {
            LayJunction(cell);
        }
    }
}

// Columns are laid from left to right and upwards, so a junction can only meet older ones to its left and below.
void RoadMap::LayJunction(Cell cell) {
    const Cell left = cell - Cell(1, 0);
    const Cell below = cell - Cell(0, 1);
    // With columns 4 and 5 over rows 4 and 5, all four cells became one junction at (5, 4), so (5,
    // 5) already lies in its area.
    if (At(left) == TWO_BY_TWO) return;

    std::vector<Cell> swallowed;
    Code code = SIMPLE;
    Vec2 laneSide(0);
    if (At(left) == ONE_BY_TWO) {
        swallowed = {left, left + Cell(0, 1)};
        code = TWO_BY_TWO;
        laneSide = {-1, -1};
    } else if (At(left) == SIMPLE || At(below) == SIMPLE) {
        swallowed = {At(left) == SIMPLE ? left : below};
        code = ONE_BY_TWO;
        laneSide = Vec2(swallowed[0] - cell);
    }

    Cell lowest = cell;
    Cell highest = cell;
    At(cell) = code;
    for (Cell other : swallowed) {
        // The old lights must go before ChooseLights runs, or they would stay on inside the merged
        // junction.
        RemoveTrafficLight(other);
        At(other) = code;
        lowest = glm::min(lowest, other);
        highest = glm::max(highest, other);
    }
    const Cell span = highest - lowest + 1;
    // PlaceOf gives a cell's middle, hence the half tile on either side. Cells (4, 4) and (4, 5)
    // give a span of 1 by 2, so 2 cells.
    junctions.push_back({cell, {PlaceOf(Vec2(lowest)) - TILE / 2, PlaceOf(Vec2(highest)) + TILE / 2}, span.x * span.y});
    ChooseLights(junctions.back(), laneSide);
}

void RoadMap::RemoveTrafficLight(Cell cell) {
    // A junction is known only by the cell at which it was made. For one made at (4, 5) that also
    // covers (4, 4), the call with (4, 4) erases nothing.
    std::erase_if(junctions, [&](const Junction& junction) { return junction.position == cell; });
    std::erase_if(lights, [&](const TrafficLight& light) { return light.junction.position == cell; });
}

void RoadMap::Decorate() {
    const auto hasRoom = [&](Cell cell) {
        // The cell below is not checked, because a decoration is only ever shifted to the left and
        // upwards.
        return std::ranges::all_of(std::array<Cell, 4>{{{0, 0}, {0, 1}, {1, 0}, {-1, 0}}},
                                   [&](Cell step) { return At(cell + step) == EMPTY; });
    };
    // Leaving out the border keeps the neighbours that hasRoom looks at inside the grid.
    for (int y = 1; y < mapSize.y - 1; ++y) {
        for (int x = 1; x < mapSize.x - 1; ++x) {
            if (!hasRoom({x, y}) || Chance::Below(2) == 0) continue;
            const Vec2 shift{Chance::Below(40) - 60, Chance::Below(40)};
            decorations.push_back({PlaceOf(Vec2(x, y) + shift / 80.0f), Chance::Between(0.8f, 1.2f)});
        }
    }
}
