/*
 * Grows random room graphs and turns them into grids of cells until one fits and its key can be
 * reached. `Generate` drives the attempts, `LayOut` plans all rooms before it digs the first, and
 * `DigRoom` writes floors, middles and passages into `MapData`. Plans are in cells around the
 * start's room, whose middle is (0, 0); `LayOut` shifts them by the north-west corner so that grid
 * coordinates begin at zero.
 */
#include "games/spatial/vaultrek/maze/maze.h"

#include <algorithm>
#include <glm/common.hpp>
#include <stdexcept>

#include "engine/core/chance.h"
#include "games/spatial/vaultrek/maze/maze_graph.h"

namespace {

constexpr int ATTEMPTS_PER_SIZE = 200;
/// Cells from the middle of one room to that of the next.
constexpr int ROOM_PITCH = 6;

/// By `MazeGraph::NodeType`.
constexpr std::array ROOM_MIDDLES = {Maze::TYPE_START, Maze::TYPE_END,     Maze::TYPE_PATH, Maze::TYPE_PATH,
                                     Maze::TYPE_CHEST, Maze::TYPE_MONSTER, Maze::TYPE_KEY};

/// The cells of one node.
struct RoomPlan {
    const MazeGraph::Node* node;
    Maze::Cell middle;
    Maze::Cell first;
    Maze::Cell last;
};

RoomPlan PlanRoom(const MazeGraph::Node* node) {
    const bool isCorridor = node->Type == MazeGraph::NodeType::TYPE_CORRIDOR;
    const Maze::Cell size = isCorridor ? Maze::Cell(1) : Maze::Cell{Chance::Between(3, 6), Chance::Between(3, 6)};
    const Maze::Cell middle = node->position * ROOM_PITCH;
    // Halves are rounded down, so the spare cell of an even side lies to the north or west: a side
    // of 4 runs from `middle - 2` to `middle + 1`, one of 5 from `middle - 2` to `middle + 2`.
    return {node, middle, middle - size / 2, middle - size / 2 + size - 1};
}

void DigRoom(Maze& maze, const RoomPlan& room, Maze::Cell origin) {
    for (int row = room.first.y; row <= room.last.y; ++row) {
        for (int column = room.first.x; column <= room.last.x; ++column)
            maze.Set(Maze::Cell(column, row) - origin, Maze::TYPE_PATH);
    }
    const Maze::Cell middle = room.middle - origin;
    // Must follow the floor, which covers this cell too.
    maze.Set(middle, ROOM_MIDDLES.at(static_cast<int>(room.node->Type)));

    for (int side = 0; side < 4; ++side) {
        const MazeGraph::Node* next = room.node->Exits[side];
        if (!next) continue;
        const Maze::Cell step = MazeGraph::SIDES[side];
        // Stops short of the next room's middle, so that what was put there is kept.
        for (int i = 1; i < ROOM_PITCH; ++i) maze.Set(middle + i * step, Maze::TYPE_PATH);
        // A passage is dug from both its ends, the second time over the door. Testing both ends
        // and using the halfway cell, 3 of 6, puts the door back in the same place.
        if (room.node->Type == MazeGraph::NodeType::TYPE_END || next->Type == MazeGraph::NodeType::TYPE_END)
            maze.Set(middle + ROOM_PITCH / 2 * step, step.x == 0 ? Maze::TYPE_DOOR_NS : Maze::TYPE_DOOR_EW);
    }
}

/// Down the first passage that leaves the room.
int FacingOutOf(const MazeGraph::Node* room) {
    int side = 0;
    while (!room->Exits.at(side)) ++side;
    // The two tables differ in order: north is side 0 but facing 2.
    return static_cast<int>(std::ranges::find(Maze::Movements, MazeGraph::SIDES[side]) - Maze::Movements.begin());
}

}  // namespace

bool Maze::Room::Has(Cell cell) const {
    return cell.x >= first.x && cell.x <= last.x && cell.y >= first.y && cell.y <= last.y;
}

bool Maze::Room::HasCorner(Cell cell) const {
    return (cell.x == first.x || cell.x == last.x) && (cell.y == first.y || cell.y == last.y);
}

// Tries one room fewer after 200 failed attempts. Two is the least that can succeed, since
// `Grow(1)` applies no rule and so has no room for the key.
Maze Maze::Generate(int numofroom) {
    std::vector<std::vector<int16_t>> laidOut;
    for (int rooms = numofroom; rooms >= 2; --rooms) {
        for (int attempt = 0; attempt < ATTEMPTS_PER_SIZE; ++attempt) {
            MazeGraph graph;
            if (!graph.Grow(rooms)) continue;
            // Noted before the layout is judged, so graphs that are then rejected stay in the list
            // and the accepted one is its last.
            laidOut.push_back(graph.LinkCounts());
            std::optional<Maze> maze = LayOut(graph);
            if (!maze || !graph.CheckKeyReachable()) continue;
            maze->attempts = std::move(laidOut);
            return *maze;
        }
    }
    throw std::invalid_argument("A maze needs two rooms");
}

std::optional<Maze> Maze::LayOut(const MazeGraph& graph) {
    std::vector<RoomPlan> rooms;
    Cell first(0);
    Cell last(0);
    for (const MazeGraph::Node* node : graph.Nodes) {
        const RoomPlan& room = rooms.emplace_back(PlanRoom(node));
        first = glm::min(first, room.first);
        last = glm::max(last, room.last);
    }
    const Cell size = last - first + 1;
    if (std::max(size.x, size.y) > LONGEST_SIDE) return std::nullopt;

    Maze maze{.MapWidth = size.x,
              .MapHeight = size.y,
              .MapData = std::vector(size.x * size.y, TYPE_BLANK),
              .StartPos = rooms.front().middle - first,
              .StartFacing = FacingOutOf(graph.Nodes.front())};
    const int startLook = Chance::Below(ROOM_LOOKS);
    for (const RoomPlan& room : rooms) {
        DigRoom(maze, room, first);
        // Corridors stay out of `rooms`, so `RoomAt` gives null for them as for passages.
        if (room.node->Type == MazeGraph::NodeType::TYPE_CORRIDOR) continue;
        const int look = startLook + room.node->position.x + 2 * room.node->position.y;
        // A step east changes the look by 1, a step south by 2 and a diagonal one by 1 or 3, so
        // neighbours differ. `%` keeps the sign, hence the second one: -7 gives -1, then 5.
        maze.rooms.push_back({room.first - first, room.last - first, (look % ROOM_LOOKS + ROOM_LOOKS) % ROOM_LOOKS});
    }
    return maze;
}

Maze::MapType Maze::At(Cell cell) const {
    const bool isInside = cell.x >= 0 && cell.x < MapWidth && cell.y >= 0 && cell.y < MapHeight;
    return isInside ? MapData[cell.y * MapWidth + cell.x] : TYPE_BLANK;
}

// The result points into `rooms` and holds only while that vector is unchanged.
const Maze::Room* Maze::RoomAt(Cell cell) const {
    const auto room = std::ranges::find_if(rooms, [&](const Room& each) { return each.Has(cell); });
    return room == rooms.end() ? nullptr : &*room;
}

std::vector<Maze::Cell> Maze::OpenCells() const {
    std::vector<Cell> cells;
    for (int i = 0; i < std::ssize(MapData); ++i) {
        if (MapData[i] != TYPE_BLANK) cells.emplace_back(i % MapWidth, i / MapWidth);
    }
    return cells;
}
