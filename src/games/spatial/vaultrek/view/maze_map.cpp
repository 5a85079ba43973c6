/*
 * Draws a maze from above, scaled to the object's size. `Show` comes first: it copies the maze and
 * sets the cell and sign sizes that `PlaceOf` and `Paint` use. `Paint` draws all floors before the
 * first sign, because signs are larger than their cells and a neighbour's floor would cover them.
 * The walker is an object of its own that is moved and turned without a new layout.
 */
#include "games/spatial/vaultrek/view/maze_map.h"

#include <algorithm>
#include <map>

#include "engine/render/image_file.h"
#include "engine/render/painter.h"
#include "games/spatial/vaultrek/view/room_look.h"
#include "shell/kit/palette.h"

namespace {

constexpr float LARGEST_CELL = 80;

const std::map<Maze::MapType, const char*> MAP_SIGNS = {
    {Maze::TYPE_KEY, "./art/key_sign.svg"}, {Maze::TYPE_CHEST, "./art/chest.svg"},
    {Maze::TYPE_END, "./art/exit.svg"},     {Maze::TYPE_MONSTER, "./art/monster.svg"},
    {Maze::TYPE_DOOR_NS, "./art/gate.svg"}, {Maze::TYPE_DOOR_EW, "./art/gate.svg"},
};

Rect SquareAround(Vec2 middle, float side) { return {middle - side / 2, middle + side / 2}; }

}  // namespace

void MazeMap::Show(const Maze& shown) {
    maze = shown;
    const Vec2 room = object->MeasuredSize() / Vec2(maze.MapWidth, maze.MapHeight);
    // The tighter direction decides, up to a limit of 80. Cells of 20 then get signs of 48, and
    // cells of 80 get signs of 96, where the second bound takes over.
    cellSize = std::min({room.x, room.y, LARGEST_CELL});
    // Signs outgrow small cells; they are three cells apart at least.
    signSize = std::min(2.4f * cellSize, 56 + cellSize / 2);
    walker->size = Vec2(1.3f * signSize);
    MoveMarker(maze.StartPos, maze.StartFacing);
}

void MazeMap::MoveMarker(Maze::Cell cell, int facing) {
    // Changes the map's own copy, so the maze given to `Show` keeps its cell.
    maze.Set(cell, Maze::TYPE_PATH);
    walker->at = PlaceOf(cell);
    TurnMarker(facing);
}

// Facing 1 is east, a quarter turn anticlockwise from the downward picture.
void MazeMap::TurnMarker(int facing) { walker->rotation = 90 * static_cast<float>(facing); }

void MazeMap::Paint(Painter& painter, const Rect&) const {
    const std::vector<Maze::Cell> cells = maze.OpenCells();
    for (Maze::Cell cell : cells) {
        const Maze::Room* room = maze.RoomAt(cell);
        const Color floor = room ? ROOM_LOOKS.at(room->look).floor : Color::White;
        painter.Draw(
            Shape{.box = SquareAround(PlaceOf(cell), cellSize - 2), .color = color * floor, .radius = cellSize / 10});
    }
    for (Maze::Cell cell : cells) {
        const auto sign = MAP_SIGNS.find(maze.At(cell));
        if (sign == MAP_SIGNS.end()) continue;
        painter.Draw(Shape{
            .box = SquareAround(PlaceOf(cell), signSize), .color = color, .image = &ImageFile::Named(sign->second)});
    }
}

// Half a cell leads to the cell's middle, half the grid to the map's, and the minus turns rows
// that count downwards into heights. In a grid of 11 by 9 with cells of 20, cell (0, 0) lies at
// (-100, 80).
Vec2 MazeMap::PlaceOf(Maze::Cell cell) const {
    return (Vec2(cell) + 0.5f - Vec2(maze.MapWidth, maze.MapHeight) / 2.0f) * Vec2(cellSize, -cellSize);
}
