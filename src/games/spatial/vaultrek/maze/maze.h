#pragma once

#include <array>
#include <cstdint>
#include <glm/vec2.hpp>
#include <optional>
#include <vector>

class MazeGraph;

/// One round's grid of cells. Its key can be fetched without passing a door, and every monster can be walked round.
struct Maze {
    enum MapType {
        TYPE_BLANK,
        TYPE_START,
        TYPE_END,
        TYPE_PATH,
        TYPE_CHEST,
        TYPE_MONSTER,
        TYPE_KEY,
        /// In a passage that runs north and south, or east and west.
        TYPE_DOOR_NS,
        TYPE_DOOR_EW,
    };

    /// A column and a row, from the north-west corner.
    using Cell = glm::ivec2;

    /// One step for each facing: south, east, north, west. A left turn adds one to the facing.
    static constexpr std::array<Cell, 4> Movements = {{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};
    static constexpr int LONGEST_SIDE = 33;
    static constexpr int ROOM_LOOKS = 6;

    struct Room {
        Cell first{};
        Cell last{};
        /// Rooms near each other differ in it.
        int look = 0;

        bool Has(Cell cell) const;
        bool HasCorner(Cell cell) const;
    };

    int MapWidth = 0;
    int MapHeight = 0;
    /// Row by row.
    std::vector<MapType> MapData;
    /// All that is open and in none of them is a passage.
    std::vector<Room> rooms;
    Cell StartPos{};
    int StartFacing = 0;
    /// For each graph that was laid out, the last of which is this maze's: how many links each of its rooms has.
    std::vector<std::vector<int16_t>> attempts;

    static Maze Generate(int numofroom);

    /// Blank outside the grid.
    MapType At(Cell cell) const;
    bool IsDoor(Cell cell) const { return At(cell) == TYPE_DOOR_NS || At(cell) == TYPE_DOOR_EW; }
    void Set(Cell cell, MapType type) { MapData.at(cell.y * MapWidth + cell.x) = type; }
    std::vector<Cell> OpenCells() const;
    /// Null in a passage.
    const Room* RoomAt(Cell cell) const;

private:
    /// None if it would be too large.
    static std::optional<Maze> LayOut(const MazeGraph& graph);
};
