/*
 * Lets the player drag an arrow through a maze. MazeGrid holds the walls and the path; this class
 * draws them and turns finger movement into cells that are entered. A press on the path claims the
 * finger, each move is walked in small steps, and EnterCell passes new cells to the grid, redraws
 * the path and ends the task once the grid is solved. All places are in the board's own units, and
 * AfterFrame scales the board as a whole.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_maze.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/line_strip.h"
#include "engine/controls/touch_area.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TILE = 100;
constexpr float HEDGE_WIDTH = 20;

}  // namespace

void Game_Twinvo_Maze::Furnish() {
    board = AddShape(object, "Board", Palette::Dawn, 0, {.at = yOffset})->object;
    auto area = board->Add<TouchArea>();
    area->pressed += {this, &Game_Twinvo_Maze::OnPointerDown};
    area->dragged += {this, &Game_Twinvo_Maze::OnPointerMove};
    area->released += {this, &Game_Twinvo_Maze::OnPointerUp};

    trail = board->AddChild("Trail")->Add<LineStrip>();
    trail->color = TaskColors::Trail;
    trail->width = 44;
    hedgeShade = board->AddChild("HedgeShade", {.at = {0, -6}});
    hedgeTop = board->AddChild("HedgeTop");
    hedge = AddShape(board, "Hedge", Color::Hex(0x74A863), Picture::ROUND, {})->object;
    hedge->SetAside();

    flag = AddPicture(board, "Flag", "./art/flag.svg", {.size = {76, 76}})->object;
    flag->Add<Animator>()->AddState("Wave",
                                    {.loop = true, .tracks = {Track::Rotation({{0, -7}, {0.8f, 7}, {1.6f, -7}})}});
    arrow = AddPicture(board, "Arrow", "./art/arrow.svg", {.size = {72, 72}})->object;
}

void Game_Twinvo_Maze::InitTask(int Difficulty) {
    grid = MazeGrid::Deal(Difficulty);
    gameScript->load.maze_size = grid.MazeSize;

    Prompt->Ask("Twinvo_Maze");
    // Must precede PlantHedges and the other placing, as PlaceOf measures from the board's middle
    // by its size.
    board->size = Vec2(TILE * static_cast<float>(grid.MazeSize));
    PlantHedges();
    flag->at = PlaceOf(grid.EndPos);
    ShowPath();
}

void Game_Twinvo_Maze::PlantHedges() {
    for (int index = 0; index < grid.MazeSize * grid.MazeSize; ++index) {
        const MazeGrid::Cell cell{index % grid.MazeSize, index / grid.MazeSize};
        for (const MazeGrid::Side& side : MazeGrid::SIDES) {
            // A wall between two cells would come up twice. Of its two sides, the one with the
            // smaller mask plants it; sides on the rim have no neighbour and plant their own.
            const bool neighbourPlantsIt = side.mask > side.oppositeMask && grid.Contains(cell + side.step);
            if (grid.IsOpen(cell, side) || neighbourPlantsIt) continue;
            for (const Ref<Object>& layer : {hedgeShade, hedgeTop}) {
                Ref<Object> piece = Copy(hedge, layer);
                piece->at = PlaceOf(cell) + Vec2(side.step) * TILE / 2.0f;
                // Long across the step and thin along it: a step to the right gives 20 by 120. The
                // extra 20 makes hedges overlap at the corners and leaves no notches.
                piece->size = Vec2(HEDGE_WIDTH) + TILE * Vec2(side.step.x == 0, side.step.y == 0);
            }
        }
    }
    // The lower layer lies 6 further down, and in the darker colour it gives the hedges depth.
    for (const Ref<Picture>& piece : hedgeShade->All<Picture>()) piece->color = Color::Hex(0x4F8043);
}

void Game_Twinvo_Maze::AfterFrame() {
    const Vec2 room = gameScript->Container->MeasuredSize();
    // The board takes 0.4 of the container's width or 0.8 of its height, whichever is less. In
    // 1600 by 900 that is 640, so 5 cells, 500 units wide, are scaled by 1.28.
    board->SetScale(Ratio(std::min(0.4f * room.x, 0.8f * room.y), board->size.x));
}

// With 5 cells the board is 500 wide, and cell (0, 0) has its middle at (-200, -200).
Vec2 Game_Twinvo_Maze::PlaceOf(MazeGrid::Cell cell) const { return (Vec2(cell) + 0.5f) * TILE - board->size / 2.0f; }

MazeGrid::Cell Game_Twinvo_Maze::CellAt(Vec2 place) const {
    // Rounds down and not towards zero, so that a place just left of the board gives column -1,
    // not 0.
    return MazeGrid::Cell(glm::floor((place + board->size / 2.0f) / TILE));
}

void Game_Twinvo_Maze::OnPointerDown(const Pointer& pointer) {
    const MazeGrid::Cell cell = CellAt(pointer.PositionIn(board));
    // A finger that comes down elsewhere is shown where the path goes on.
    arrow->SetScale(cell == grid.path.back() ? 1.6f : 2.4f);
    Tween::Scale(arrow, 1, 0.5f);
    // A finger may take hold anywhere on the path, not just at the arrow.
    if (!grid.IsOnPath(cell)) return;
    gameScript->AddEvent(TrackEventType::CLICKDOWN_1, 2);
    finger = pointer.finger;
    fingerAt = pointer.PositionIn(board);
}

// A quick finger crosses several cells in a frame, and enters each of them.
void Game_Twinvo_Maze::OnPointerMove(const Pointer& pointer) {
    // While no finger is claimed, `finger` is empty and equals none, so moves are ignored. They
    // are also ignored while time stands still.
    if (pointer.finger != finger || Clock::TimeScale() == 0) return;
    // Steps of 10 units cannot leap over a cell of 100. `Running` ends the walk as soon as a cell
    // solves the maze, even if the finger went further.
    for (const Vec2 goal = pointer.PositionIn(board); Running && fingerAt != goal;) {
        const MazeGrid::Cell left = CellAt(fingerAt);
        fingerAt = MoveTowards(fingerAt, goal, TILE / 10);
        // Off the board the finger is still followed, but no cell is entered until it comes back.
        if (CellAt(fingerAt) != left && grid.Contains(CellAt(fingerAt))) EnterCell(CellAt(fingerAt));
    }
}

void Game_Twinvo_Maze::OnPointerUp(const Pointer& pointer) {
    if (pointer.finger == finger) finger.reset();
}

void Game_Twinvo_Maze::EnterCell(MazeGrid::Cell cell) {
    grid.Enter(cell);
    ShowPath();
    PlaySound("./sounds/step.wav");
    if (grid.IsSolved()) gameScript->OnTaskSuccess(this);
}

void Game_Twinvo_Maze::ShowPath() {
    // The trail begins a little outside the start cell. This also gives it two points when the
    // path is one cell long, which the direction below relies on.
    trail->points = {PlaceOf(grid.StartPos) + Vec2(grid.outward) * TILE * 0.4f};
    for (MazeGrid::Cell cell : grid.path) trail->points.push_back(PlaceOf(cell));
    const Vec2 way = trail->points.back() - trail->points[trail->points.size() - 2];
    arrow->at = trail->points.back();
    arrow->rotation = Degrees(std::atan2(way.y, way.x));
}

void Game_Twinvo_Maze::AddEndTaskEvent() {
    gameScript->AddEvent(TrackEventType::MAZE_SIZE, grid.MazeSize);
    gameScript->AddEvent(TrackEventType::MAZE_MAXSIZE, MazeGrid::MAX_SIZE);
}
