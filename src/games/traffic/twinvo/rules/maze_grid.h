#pragma once

#include <vector>

#include "engine/math/vec.h"

/// A square maze in which exactly one way leads from any cell to any other, and the path drawn through it so far.
class MazeGrid {
public:
    /// East is x + 1, north y + 1.
    using Cell = glm::ivec2;

    /// One of a cell's four sides.
    struct Side {
        Cell step;
        int mask;
        int oppositeMask;
    };

    static constexpr int MASK_NORTH = 1, MASK_SOUTH = 2, MASK_EAST = 4, MASK_WEST = 8;
    static constexpr Side SIDES[] = {{{0, 1}, MASK_NORTH, MASK_SOUTH},
                                     {{0, -1}, MASK_SOUTH, MASK_NORTH},
                                     {{1, 0}, MASK_EAST, MASK_WEST},
                                     {{-1, 0}, MASK_WEST, MASK_EAST}};
    static constexpr int MIN_SIZE = 5, MAX_SIZE = 8, SIZE_STEP = 5;

    int MazeSize = 0;
    Cell StartPos{}, EndPos{};
    /// From the entrance's cell out through its gate.
    Cell outward{};
    /// Begins with the entrance.
    std::vector<Cell> path;

    static MazeGrid Deal(int difficulty);

    bool Contains(Cell cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < MazeSize && cell.y < MazeSize; }
    bool IsOpen(Cell cell, const Side& side) const { return Maze[IndexOf(cell)] & side.mask; }
    bool IsOnPath(Cell cell) const;
    /// The path goes on to that cell, or back to it, if a passage leads there from its end.
    void Enter(Cell cell);
    bool IsSolved() const { return path.back() == EndPos; }

private:
    int IndexOf(Cell cell) const { return cell.y * MazeSize + cell.x; }
    void GenerateMaze(Cell from);
    Cell OpenGate(const Side& side);

    /// The open sides of each cell.
    std::vector<int> Maze;
};
