/*
 * Finds its way through a maze with a breadth-first search and takes one step of it per Move. The
 * way is worked out anew each time from the player's present cell, so nothing has to be kept in
 * step with the game. Without the key the search goes for the key, and with it for the end.
 */
#include "tests/players/vaultrek_player.h"

#include <algorithm>
#include <optional>
#include <set>

#include "engine/controls/button.h"
#include "engine/core/scenes.h"
#include "games/spatial/vaultrek/game_vaultrek.h"
#include "games/spatial/vaultrek/view/maze_view.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

std::vector<Maze::Cell> WayThroughMaze(const Maze& maze, Maze::Cell from, Maze::MapType goal, bool hasKey) {
    std::vector<std::optional<Maze::Cell>> cameFrom(maze.MapData.size());
    // Cells are stored row by row: in a maze 10 wide, cell (3, 2) is entry 23.
    const auto before = [&](Maze::Cell cell) -> auto& { return cameFrom[cell.y * maze.MapWidth + cell.x]; };
    std::vector<Maze::Cell> reached = {from};
    // The list is both queue and record. Cells are handled in the order they were found, so the
    // first goal met is a nearest one. It grows during the loop, which is why it is walked by
    // index and each cell is copied out.
    for (size_t i = 0; i < reached.size(); ++i) {
        const Maze::Cell cell = reached[i];
        if (maze.At(cell) == goal) {
            std::vector<Maze::Cell> way;
            for (Maze::Cell back = cell; back != from; back = *before(back)) way.insert(way.begin(), back);
            return way;
        }
        for (Maze::Cell step : Maze::Movements) {
            const Maze::Cell next = cell + step;
            const Maze::MapType type = maze.At(next);
            if (type == Maze::TYPE_BLANK || type == Maze::TYPE_MONSTER || (maze.IsDoor(next) && !hasKey)) continue;
            // The start has no predecessor and may be entered once more. That does no harm, as the
            // walk back stops there.
            if (before(next)) continue;
            before(next) = cell;
            reached.push_back(next);
        }
    }
    return {};
}

namespace {

/// Walks the shortest way to the key and on to the exit. A mistake is a look at the map, and is made at each fourth
/// step at most. Whoever errs again looks again.
class VaultrekPlayer : public Player {
    void Move(Driver& driver) override {
        const auto game = Scenes::Find<Game_Vaultrek>();
        if (!game->arrows->IsShown()) return;
        const auto way = WayThroughMaze(game->view->maze, game->PlayerPos,
                                        game->HasKey ? Maze::TYPE_END : Maze::TYPE_KEY, game->HasKey);
        if (way.empty()) return;
        // The order matters: moves counts every call that gets here, but Errs is asked only at
        // each fourth.
        if (++moves % 4 == 0 && Errs({.seen = RoomsOn(way, game->view->maze), .steps = 1}) &&
            game->MapButton->interactable) {
            do {
                for (int press = 0; press < 2; ++press) Tap(driver, game->MapButton->object);
            } while (Errs() && game->MapButton->interactable);
            return;
        }

        const auto direction =
            std::ranges::find(Maze::Movements, way.front() - game->PlayerPos) - Maze::Movements.begin();
        constexpr std::array BUTTONS = {"ForwardButton", "LeftButton", "BackwardButton", "RightButton"};
        // The buttons are relative to where the player faces, and adding 4 keeps the index from
        // going negative: direction 0 while facing 3 gives 1, the left button.
        driver.Tap(BUTTONS[(direction - game->Facing + 4) % 4]);
        // The step is taken while the finger reaches for the next button.
        driver.Wait(person.reachSeconds);
    }

    static std::ptrdiff_t RoomsOn(const std::vector<Maze::Cell>& way, const Maze& maze) {
        std::set<const Maze::Room*> rooms;
        for (Maze::Cell cell : way) rooms.insert(maze.RoomAt(cell));
        // Cells outside any room yield a null pointer, which must not count as a room.
        rooms.erase(nullptr);
        return std::ssize(rooms);
    }

    int moves = 0;
};

const Player::Entry<VaultrekPlayer> VAULTREK("vaultrek");

}  // namespace
