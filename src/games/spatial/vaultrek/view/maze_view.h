#pragma once

#include "engine/canvas/graphic.h"
#include "games/spatial/vaultrek/maze/maze.h"

class PerspectivePainter;

/// The maze as the walker sees it.
class MazeView : public Graphic {
public:
    Maze maze;
    /// The walker's column and row.
    Vec2 place{};
    /// 90 times the facing.
    float heading = 0;
    /// Degrees to the right of the heading, while the player looks round.
    float glance = 0;

    /// Leans towards a cell that cannot be entered, and back.
    Routine Bump(Maze::Cell direction);

    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    void PaintCell(const PerspectivePainter& sight, Maze::Cell cell, Vec2 eye) const;

    Vec2 lean{};
};
