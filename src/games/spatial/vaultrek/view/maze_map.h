#pragma once

#include "engine/canvas/graphic.h"
#include "games/spatial/vaultrek/maze/maze.h"

/// The maze from above with north up, as large as fits.
class MazeMap : public Graphic {
public:
    /// Points to where the player looks, and blinks. Its picture points down.
    Ref<Object> walker;

    void Show(const Maze& shown);
    /// The cell loses its sign.
    void MoveMarker(Maze::Cell cell, int facing);
    void TurnMarker(int facing);

    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    Vec2 PlaceOf(Maze::Cell cell) const;

    Maze maze;
    float cellSize = 0;
    float signSize = 0;
};
