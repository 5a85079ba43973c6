#include <algorithm>

#include "engine/core/scenes.h"
#include "games/memory/pondivar/game_pondivar.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Taps the pond whenever it may, and picks the ducks that are asked for. A mistake is a duck wrongly picked or left.
class PondivarPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Pondivar> game = Scenes::Find<Game_Pondivar>();
        if (game->clickCollider->IsShown()) {
            driver.Wait(person.reachSeconds);
            if (game->clickCollider->IsShown()) driver.Tap(game->clickCollider);
        }
        if (!game->confirmButton->IsShown()) return;
        // Who knows which of them look the rarer way knows it of all.
        const auto& ducks = game->flock.ducks;
        const auto watched = [&](const Flock::Duck& duck) { return game->flock.watched[duck.i_duckType]; };
        const auto left =
            std::ranges::count_if(ducks, [&](const Flock::Duck& duck) { return watched(duck) && duck.facesLeft; });
        const auto rare = std::min(left, std::ranges::count_if(ducks, watched) - left);
        const Thought look = {.seen = rare, .answers = 2, .steps = 1};
        for (size_t i = 0; i < ducks.size(); ++i) {
            const bool wanted = ducks[i].isAnswer != Errs(watched(ducks[i]) ? look : Thought());
            if (wanted != game->duckList[i]->IsSelected()) Tap(driver, game->duckList[i]->object);
        }
        Tap(driver, game->confirmButton);
    }
};

const Player::Entry<PondivarPlayer> PONDIVAR("pondivar");

}  // namespace
