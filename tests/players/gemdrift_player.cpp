/*
 * Steers the ship by holding a button for as long as the way to a chosen lane takes. Move decides
 * once for the nearest thing ahead, which steeredFor remembers, and does nothing more until
 * another thing is the nearest. BestLane works on the same sorted list, whose first thing sets the
 * row to be judged.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "games/attention/gemdrift/game_gemdrift.h"
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Steers once for each row: to its gem, or to a free lane near the next gem. A mistake is the opposite.
class GemdriftPlayer : public Player {
    using Things = std::vector<Ref<Game_Gemdrift_Asteroid>>;

    /// What has not passed the ship, the nearest first.
    static Things Ahead(Ref<Game_Gemdrift> game) {
        Things things = game->asteroidHolder->All<Game_Gemdrift_Asteroid>();
        std::erase_if(things, [](auto thing) { return !thing->object->IsShown() || thing->object->at.y < -0.5f; });
        std::ranges::stable_sort(things, {}, [](auto thing) { return thing->object->at.y; });
        return things;
    }

    // The list must not be empty, since its first thing sets the row.
    static float BestLane(Ref<Game_Gemdrift> game, const Things& ahead, bool errs) {
        const auto isInRow = [&](float lane) {
            return std::ranges::any_of(
                ahead, [&](auto thing) { return thing->object->at == Vec2(lane, ahead[0]->object->at.y); });
        };
        const auto gem = std::ranges::find_if(ahead, [](auto thing) { return thing->isItem; });
        const float here = game->playerShip->object->at.x;
        const float goal = gem == ahead.end() ? here : (*gem)->object->at.x;
        std::vector<float> lanes = game->course.Lanes();
        // If the row's first thing is a gem, the occupied lanes stay in the list, otherwise the
        // free ones. A mistake swaps the two.
        std::erase_if(lanes, [&](float lane) { return isInRow(lane) != (ahead[0]->isItem != errs); });
        // A lane is as bad as the longer of its distances from the ship and from the next gem.
        // With the ship at 0, the gem at 2 and lanes 0, 1 and 2 left, lane 1 wins with 1 against
        // 2.
        return std::ranges::min(lanes, {},
                                [&](float lane) { return std::max(std::abs(lane - here), std::abs(lane - goal)); });
    }

    void Move(Driver& driver) override {
        Ref<Game_Gemdrift> game = Scenes::Find<Game_Gemdrift>();
        const Things ahead = Ahead(game);
        if (game->gameOver || ahead.empty() || Clock::Now() < lastTouch + person.reachSeconds) return;
        if (ahead[0] == steeredFor) return;
        // Set before the mistake is decided and even if no press follows, so that Errs is asked
        // once for this thing and not at every call.
        steeredFor = ahead[0];
        const float way = BestLane(game, ahead, Errs({.steps = 1})) - game->playerShip->object->at.x;
        const auto frames = static_cast<int>(std::round(std::abs(way) / Game_Gemdrift_Ship::hspeed / Clock::STEP));
        if (frames == 0) return;
        lastTouch = Clock::Now();
        driver.Press(driver.PlaceOf(driver.Shown(way < 0 ? "LeftButton" : "RightButton")));
        driver.RunFrames(frames - 1);
        driver.Release();
    }

    Ref<Game_Gemdrift_Asteroid> steeredFor;
    float lastTouch = 0;
};

const Player::Entry<GemdriftPlayer> GEMDRIFT("gemdrift");

}  // namespace
