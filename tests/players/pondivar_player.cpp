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
            driver.Wait(REACH_SECONDS);
            if (game->clickCollider->IsShown()) driver.Tap(game->clickCollider);
        }
        if (!game->confirmButton->IsShown()) return;
        for (size_t i = 0; i < game->flock.ducks.size(); ++i) {
            const bool wanted = game->flock.ducks[i].isAnswer != Errs();
            if (wanted != game->duckList[i]->IsSelected()) Tap(driver, game->duckList[i]->object);
        }
        Tap(driver, game->confirmButton);
    }
};

const Player::Entry<PondivarPlayer> PONDIVAR("pondivar");

}  // namespace
