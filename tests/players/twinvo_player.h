#pragma once

#include "games/traffic/twinvo/rules/maze_grid.h"
#include "tests/driver/driver.h"

class Game_Twinvo_Maze;
class Game_Twinvo_Task;

/// The touches that the tasks of Two at Once take.
struct TwinvoMoves {
    /// The cells from the end of the drawn path to the exit.
    static std::vector<MazeGrid::Cell> WayOut(MazeGrid grid);
    static Vec2 PlaceOf(Driver& driver, Ref<Game_Twinvo_Maze> maze, MazeGrid::Cell cell);
    /// Makes one touch towards solving or failing a task; false if there is none to make.
    static bool Touch(Driver& driver, Ref<Game_Twinvo_Task> task, bool rightly);
};
