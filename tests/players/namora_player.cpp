#include <algorithm>
#include <bit>

#include "engine/core/scenes.h"
#include "games/memory/namora/game_nmra.h"
#include "games/memory/namora/stage/game_nmra_answer_character.h"
#include "games/memory/namora/stage/game_nmra_answer_item.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Drags each option onto its person. A mistake is an option dropped on somebody else, or the extra one on anybody.
class NamoraPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_NMRA> game = Scenes::Find<Game_NMRA>();
        const Party::Questions questions = game->questions;
        const int seated = game->party.Seated();
        const auto optionOf = [&](int guest) {
            return game->answerHolder[std::ranges::find(questions.choiceIndex, guest) - questions.choiceIndex.begin()]
                ->object;
        };
        if (!game->answerHolder[0]->object->IsShown()) return;

        // A name is one of all the things that were told. A face is known again by any of them.
        const auto extras = std::popcount(static_cast<unsigned>(game->party.i_extraItem));
        const int told = game->party.Count() * (game->speechHolder[0]->nameWanted->IsShown() ? 1 + extras : 1);
        for (int slot = 0; slot < seated; ++slot) {
            const bool errs = Errs({.told = told, .answers = seated + 1});
            const int guest = errs && seated == 1 ? Party::Questions::EXTRA : questions.answerIndex[slot];
            Drag(driver, optionOf(guest), game->speechHolder[(slot + errs) % seated]->object);
        }
        driver.Wait(person.reachSeconds);
    }
};

const Player::Entry<NamoraPlayer> NAMORA("namora");

}  // namespace
