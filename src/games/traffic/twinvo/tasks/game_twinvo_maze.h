#pragma once

#include <optional>

#include "engine/input/pointer.h"
#include "games/traffic/twinvo/rules/maze_grid.h"
#include "games/traffic/twinvo/tasks/game_twinvo_task.h"

class LineStrip;

/// Drag an arrow through a hedge maze to the flag; it leaves its path behind. It can only be solved or run out of time.
class Game_Twinvo_Maze : public Game_Twinvo_Task {
public:
    Game_Twinvo_Maze() : Game_Twinvo_Task(&TaskLoad::task_maze) {}

    MazeGrid grid;
    /// Holds the maze, and takes its touches.
    Ref<Object> board;

    /// The middle of a cell on the board.
    Vec2 PlaceOf(MazeGrid::Cell cell) const;

    void Furnish() override;
    void AddEndTaskEvent() override;
    /// Follows the size of what holds the two panels.
    void AfterFrame() override;

    void OnPointerDown(const Pointer& pointer);
    void OnPointerMove(const Pointer& pointer);
    void OnPointerUp(const Pointer& pointer);

private:
    void InitTask(int Difficulty) override;
    void PlantHedges();
    MazeGrid::Cell CellAt(Vec2 place) const;
    void EnterCell(MazeGrid::Cell cell);
    void ShowPath();

    /// The template of one cell's side, and the two layers into which its copies go.
    Ref<Object> hedge, hedgeShade, hedgeTop;
    Ref<LineStrip> trail;
    Ref<Object> arrow, flag;

    /// The finger that came down on the path, and where on the board it was last.
    std::optional<int> finger;
    Vec2 fingerAt{};
};
