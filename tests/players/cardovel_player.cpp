/*
 * Plays Cardovel from the board alone. Each move is a short list of places, worked out afresh and
 * tapped in order; an empty list means that there is nothing to take or store, and a card is drawn
 * instead.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "games/decision/cardovel/game_cardovel.h"
#include "games/decision/cardovel/table/card_table.h"
#include "games/decision/cardovel/table/game_cardovel_card.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Takes Kings and pairs of the pyramid, stores what the pyramid will need, and else draws. It does not know the pile.
/// A mistake is a wrong pair or two before a right one.
class CardovelPlayer : public Player {
    using Places = std::vector<CardPlace>;

    void Move(Driver& driver) override {
        Ref<Game_Cardovel> game = Scenes::Find<Game_Cardovel>();
        if (game->GameOver) return;
        const auto tap = [&](const Places& places) {
            for (CardPlace place : places) Tap(driver, game->table->CardAt(place)->object);
        };
        // A card that is still selected would become half of the next pair, so it is tapped once
        // more and the move ends.
        if (game->Selection) return tap({*game->Selection});

        const Places move = Choose(game->board);
        if (move.empty()) return Tap(driver, game->table->DrawButton);
        // Only moves that start in the pyramid can go wrong. If the board offers no wrong pair,
        // the list is empty and nothing is tapped.
        if (move[0].Type == CardType::Pyramid && Errs({.steps = 1})) {
            for (int time = 0; time < 2; ++time) tap(WrongPair(game->board));
        }
        tap(move);
    }

    static Places Choose(const PyramidBoard& board) {
        const Places free = board.FreePlaces();
        for (CardPlace one : free) {
            if (PyramidBoard::IsKing(board.At(one))) return {one};
            // While there are cards to draw, a pair must start with a pyramid card, so that two
            // others are not spent on each other. Pairs of a pyramid card with an outside one are
            // still found, since the inner loop covers all free places.
            if (one.Type != CardType::Pyramid && !board.Draw.empty()) continue;
            for (CardPlace other : free) {
                if (PyramidBoard::IsPair(board.At(one), board.At(other))) return {one, other};
            }
        }
        const auto slot = std::ranges::find(board.Stash, PyramidBoard::NO_CARD);
        const int oldest = board.Open.back();
        // Storing needs an empty slot, an open card and a partner for it in the pyramid.
        if (slot == board.Stash.end() || oldest == PyramidBoard::NO_CARD || !IsNeeded(board, oldest)) return {};
        return {CardPlace::InOpenRow(board.OpenCount() - 1), CardPlace::InStash(slot - board.Stash.begin())};
    }

    static bool IsNeeded(const PyramidBoard& board, int card) {
        return std::ranges::any_of(PyramidBoard::PyramidPlaces(),
                                   [&](CardPlace place) { return PyramidBoard::IsPair(board.At(place), card); });
    }

    static Places WrongPair(const PyramidBoard& board) {
        const Places free = board.FreePlaces();
        for (CardPlace one : free) {
            for (CardPlace other : free) {
                const int first = board.At(one);
                // The first card must not be a King, which is taken by itself.
                if (one != other && !PyramidBoard::IsKing(first) && !PyramidBoard::IsPair(first, board.At(other)))
                    return {one, other};
            }
        }
        return {};
    }
};

const Player::Entry<CardovelPlayer> CARDOVEL("cardovel", {.deals = 3});

}  // namespace
