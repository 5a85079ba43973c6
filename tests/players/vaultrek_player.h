#pragma once

#include <vector>

#include "games/spatial/vaultrek/maze/maze.h"

/// The cells of a shortest walk to one of that kind, without the first; empty if there is none. It passes no monster,
/// and a door only with the key.
std::vector<Maze::Cell> WayThroughMaze(const Maze& maze, Maze::Cell from, Maze::MapType goal, bool hasKey);
