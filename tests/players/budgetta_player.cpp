#include <algorithm>

#include "engine/core/scenes.h"
#include "games/decision/budgetta/game_budgetta.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Buys the answer. A mistake is a basket in which other goods take the place of as many as they can.
class BudgettaPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Budgetta> game = Scenes::Find<Game_Budgetta>();
        if (game->continueButton->IsShown()) return Tap(driver, game->continueButton);
        if (game->gameOver) return;

        const int slots = std::ssize(game->deal.offers);
        std::vector<int> wanted = game->deal.correctItems;
        if (Errs()) {
            for (int slot = 0, swapped = 0; slot < slots && swapped < std::ssize(wanted); ++slot) {
                if (!game->deal.IsAnswer(slot)) wanted[swapped++] = slot;
            }
        }
        for (int slot = 0; slot < slots; ++slot) {
            if (std::ranges::count(wanted, slot) != std::ranges::count(game->basket, slot))
                Tap(driver, game->shelf->itemOnSale[slot]->object);
        }
        Tap(driver, game->doneButton);
    }
};

const Player::Entry<BudgettaPlayer> BUDGETTA("budgetta", {.handsOnly = true});

}  // namespace
