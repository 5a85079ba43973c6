/*
 * Plays Budgetta by reading the deal straight from the game. A move either continues to the next
 * deal or settles the whole basket and taps the done button.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "games/decision/budgetta/game_budgetta.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Reckons up the answer's goods and their labels, and buys them. A mistake is another good in place of one.
class BudgettaPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Budgetta> game = Scenes::Find<Game_Budgetta>();
        if (game->continueButton->IsShown()) return Tap(driver, game->continueButton);
        if (game->gameOver) return;

        const int slots = std::ssize(game->deal.offers);
        std::vector<int> wanted = game->deal.correctItems;
        // Moves only forward, so two mistakes never pick the same wrong good. When no wrong good
        // is left, the right one stays.
        int other = 0;
        for (int& good : wanted) {
            const bool hasLabel = game->deal.offers[good].percent != 0;
            if (!Errs({.steps = 1 + hasLabel})) continue;
            while (other < slots && game->deal.IsAnswer(other)) ++other;
            if (other < slots) good = other++;
        }
        for (int slot = 0; slot < slots; ++slot) {
            // Only slots whose count differs are tapped, so what already lies in the basket as
            // wanted is left alone.
            if (std::ranges::count(wanted, slot) != std::ranges::count(game->basket, slot))
                Tap(driver, game->shelf->itemOnSale[slot]->object);
        }
        Tap(driver, game->doneButton);
    }
};

const Player::Entry<BudgettaPlayer> BUDGETTA("budgetta");

}  // namespace
