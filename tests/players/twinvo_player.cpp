/*
 * Works on two tasks side by side, giving one touch to one of them per Move. Touch finds out the
 * kind of task by casting and picks what to tap, or draws part of a maze path. Whether a task is
 * to be solved or failed is settled once, when it first appears on its panel, and kept in that
 * panel's plan.
 */
#include "tests/players/twinvo_player.h"

#include "engine/canvas/canvas.h"
#include "engine/core/scenes.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/game_twinvo_bubble.h"
#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"
#include "games/traffic/twinvo/tasks/game_twinvo_maze.h"
#include "games/traffic/twinvo/tasks/game_twinvo_shell.h"
#include "games/traffic/twinvo/tasks/game_twinvo_sort.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "tests/players/player.h"

// Searches depth first. Each try works on its own copy of the grid, so a dead end needs no
// undoing. The way found begins with the cell where the path ends now; an empty one means that
// there is none.
std::vector<MazeGrid::Cell> TwinvoMoves::WayOut(MazeGrid grid) {
    const MazeGrid::Cell here = grid.path.back();
    if (grid.IsSolved()) return {here};
    for (const MazeGrid::Side& side : MazeGrid::SIDES) {
        MazeGrid next = grid;
        next.Enter(here + side.step);
        // Only a step that lengthens the path is followed, which keeps the search from going back
        // and forth for ever.
        if (next.path.size() <= grid.path.size()) continue;
        if (auto way = WayOut(next); !way.empty()) {
            way.insert(way.begin(), here);
            return way;
        }
    }
    return {};
}

Vec2 TwinvoMoves::PlaceOf(Driver& driver, Ref<Game_Twinvo_Maze> maze, MazeGrid::Cell cell) {
    const float pixelsPerUnit = Canvas::PixelsPerUnit() * maze->board->scale.x;
    // The y axis is flipped between board and screen: at 50 pixels per unit, a cell at (2, 1) lies
    // 100 right and -50 in y from the board's place.
    return driver.PlaceOf(maze->board) + maze->PlaceOf(cell) * Vec2(1, -1) * pixelsPerUnit;
}

bool TwinvoMoves::Touch(Driver& driver, Ref<Game_Twinvo_Task> task, bool rightly) {
    constexpr size_t CELLS_IN_A_STROKE = 8;
    if (!task->Running) return false;

    Ref<Object> target;
    if (auto choice = task.As<Game_Twinvo_Choice>()) {
        // The comparison serves as an index that always misses: a right answer of 2 gives key 0,
        // and a right answer of 0 gives key 1.
        target = choice->keys[rightly ? choice->Answer : choice->Answer == 0]->object;
    } else if (auto sort = task.As<Game_Twinvo_Sort>()) {
        const int value = rightly ? sort->deal.Items[sort->Progress] : sort->deal.Items.back();
        target = sort->keys[std::ranges::find(sort->deal.shown, value) - sort->deal.shown.begin()]->object;
    } else if (auto shell = task.As<Game_Twinvo_Shell>(); shell && shell->takesAnswer) {
        target = shell->Shells[rightly ? shell->Answer : shell->Answer == 0];
    } else if (auto water = task.As<Game_Twinvo_Bubble>(); water && rightly && !water->Bubbles.empty()) {
        // A bubble that is still too low leaves no target, so Touch returns false and the other
        // panel gets its turn.
        if (water->Bubbles[0]->at.y > water->Bubbles[0]->size.y) target = water->Bubbles[0];
    } else if (auto maze = task.As<Game_Twinvo_Maze>(); maze && rightly) {
        std::vector<Vec2> stroke;
        for (MazeGrid::Cell cell : WayOut(maze->grid)) stroke.push_back(PlaceOf(driver, maze, cell));
        // Later touches draw the rest, since WayOut starts where the path ends. A way of 20 cells
        // takes three strokes, each beginning on the last cell of the one before.
        stroke.resize(std::min(stroke.size(), CELLS_IN_A_STROKE));
        driver.Press(stroke.at(0));
        for (Vec2 place : stroke) {
            driver.Move(place);
            driver.Wait(0.1f);
        }
        driver.Release();
        return true;
    }
    if (target) driver.TapAt(driver.PlaceOf(target));
    return bool(target);
}

namespace {

/// Attends to the panels in turn. A mistake is a wrong answer, or a maze or bubbles left alone.
class TwinvoPlayer : public Player {
    void Move(Driver& driver) override {
        driver.Wait(person.reachSeconds);
        Ref<Game_Twinvo> game = Scenes::Find<Game_Twinvo>();
        for (int look = 0; look < 2; ++look) {
            // The side changes before each look, so a call starts with the panel that wasn't
            // looked at last.
            side = 1 - side;
            Plan& plan = plans[side];
            // It is solved under pressure, with an eye on the other.
            if (plan.task != game->panels[side].task) plan = {game->panels[side].task, !Errs({.steps = 2})};
            if (TwinvoMoves::Touch(driver, plan.task, plan.rightly)) return;
        }
    }

    struct Plan {
        Ref<Game_Twinvo_Task> task;
        bool rightly = true;
    };

    std::array<Plan, 2> plans;
    int side = 1;
};

const Player::Entry<TwinvoPlayer> TWINVO("twinvo");

}  // namespace
