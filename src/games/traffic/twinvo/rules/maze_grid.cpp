/*
 * Deals a maze by a random depth-first walk, opens two gates in its border and follows the
 * player's path from one towards the other.
 */
#include "games/traffic/twinvo/rules/maze_grid.h"

#include <algorithm>

#include "engine/core/chance.h"

MazeGrid MazeGrid::Deal(int difficulty) {
    MazeGrid grid;
    // Difficulty 12 gives 12 / 5 + 5 = 7 cells a side; from 15 on it stays at 8.
    grid.MazeSize = std::min(difficulty / SIZE_STEP + MIN_SIZE, MAX_SIZE);
    grid.Maze.resize(grid.MazeSize * grid.MazeSize);
    grid.GenerateMaze({0, 0});

    // Two entries of one shuffled order, so the gates are on different sides.
    const std::vector<int> sides = Chance::Order(4);
    grid.StartPos = grid.OpenGate(SIDES[sides[0]]);
    grid.EndPos = grid.OpenGate(SIDES[sides[1]]);
    grid.outward = SIDES[sides[0]].step;
    grid.path = {grid.StartPos};
    return grid;
}

void MazeGrid::GenerateMaze(Cell from) {
    for (int index : Chance::Order(4)) {
        const Side& side = SIDES[index];
        const Cell next = from + side.step;
        // A mask of 0 marks an unvisited cell, so gates may be opened only after the walk.
        if (!Contains(next) || Maze[IndexOf(next)] != 0) continue;
        Maze[IndexOf(from)] |= side.mask;
        Maze[IndexOf(next)] |= side.oppositeMask;
        GenerateMaze(next);
    }
}

MazeGrid::Cell MazeGrid::OpenGate(const Side& side) {
    const int along = Chance::Between(1, MazeSize - 1);
    const auto place = [&](int step) { return step == 0 ? along : step > 0 ? MazeSize - 1 : 0; };
    const Cell cell{place(side.step.x), place(side.step.y)};
    Maze[IndexOf(cell)] |= side.mask;
    return cell;
}

bool MazeGrid::IsOnPath(Cell cell) const { return std::ranges::find(path, cell) != path.end(); }

void MazeGrid::Enter(Cell cell) {
    const auto leadsThere = [&](const Side& side) {
        return path.back() + side.step == cell && IsOpen(path.back(), side);
    };
    if (!Contains(cell) || std::ranges::none_of(SIDES, leadsThere)) return;
    // With a single way between cells, an open neighbour already on the path can only be the one
    // before the end, so dropping one cell is enough.
    IsOnPath(cell) ? path.pop_back() : path.push_back(cell);
}
