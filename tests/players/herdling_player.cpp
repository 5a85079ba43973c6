/*
 * Taps each animal whose index the game lists as sought, then waits so that the next look comes
 * after a reaction time. With nothing sought it leaves the screen alone.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "games/decision/herdling/field/game_herdling_button_index.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/game_herdling.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Taps what has changed. A mistake is a tap on another animal first, if there is one.
class HerdlingPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Herdling> game = Scenes::Find<Game_Herdling>();
        // A copy, so that the loop below keeps its list even if the game's own changes between the
        // taps.
        const std::vector<int> sought = game->sought;
        const auto animals = game->field->DisplayShapes_List;
        const auto other = std::ranges::find_if(animals, [&](auto animal) {
            return animal->object->IsShown() && std::ranges::count(sought, animal->ButtonIndex) == 0;
        });
        for (int index : sought) {
            // The test for another animal comes first, so that Errs is not asked for a mistake
            // that could not be made.
            if (other != animals.end() && Errs({.steps = 1})) Tap(driver, (*other)->object);
            Tap(driver, animals[index]->object);
        }
        if (!sought.empty()) driver.Wait(person.reachSeconds);
    }
};

const Player::Entry<HerdlingPlayer> HERDLING("herdling");

}  // namespace
