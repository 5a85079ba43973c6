#include <algorithm>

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
        const auto optionOf = [&](int person) {
            return game->answerHolder[std::ranges::find(questions.choiceIndex, person) - questions.choiceIndex.begin()]
                ->object;
        };
        if (!game->answerHolder[0]->object->IsShown()) return;

        for (int slot = 0; slot < seated; ++slot) {
            const bool errs = Errs();
            const int person = errs && seated == 1 ? Party::Questions::EXTRA : questions.answerIndex[slot];
            Drag(driver, optionOf(person), game->speechHolder[(slot + errs) % seated]->object);
        }
        driver.Wait(REACH_SECONDS);
    }
};

const Player::Entry<NamoraPlayer> NAMORA("namora");

}  // namespace
