/*
 * Builds the objects of the game and connects their touches to it. Figures, slots, speech,
 * instructions and options are created under one board and stored in the game's fields, which its
 * routines use without creating anything themselves. Taps and drops reach the game through
 * handlers that carry the index of their slot or option.
 */
#include "games/memory/namora/scene.h"

#include "engine/controls/touch_area.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/people/game_nmra_character.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/namora/game_nmra.h"
#include "games/memory/namora/namora_row.h"
#include "games/memory/namora/stage/backdrop.h"
#include "games/memory/namora/stage/game_nmra_answer_character.h"
#include "games/memory/namora/stage/game_nmra_answer_item.h"
#include "games/memory/namora/stage/person_speech.h"
#include "games/memory/namora/tutorial/game_namora_tutorial.h"

void BuildNamoraScene(Ref<Object> scene) {
    // The row check holds the number of people to 1 to 8, which fits the characters array that
    // InitGame indexes by person.
    GameScene kit = AddGameScene(scene, {.gameID = 13,
                                         .folder = "games/memory/namora",
                                         .ownName = "Namora",
                                         .ground = Color::Hex(0xA98FF3),
                                         .checkLevelRow = NamoraRow::Check});
    auto game = kit.AddGame<Game_NMRA>();
    game->enableEEG = true;
    game->bg = AddBackdrop(kit);
    auto board = AddBoard(kit, {1400, 960});

    // Inactive, because these figures just store looks; Seat copies them to the figures in the
    // slots.
    auto characterList = board->AddChild("CharacterList", {.active = false});
    for (auto& character : game->characters) character = AddPerson(characterList, "Character");
    game->stranger = AddPerson(characterList, "Stranger");

    auto people = board->AddChild("People", {.at = {0, -150}});
    for (int i = 0; i < Party::SLOTS; ++i) {
        game->speechHolder[i] = AddPersonSlot(people, "Slot" + std::to_string(i));
        auto touch = game->speechHolder[i]->Get<TouchArea>();
        // A slot takes an answer in two ways: an option dropped on it, or a tap while an option is
        // raised.
        touch->dropped += {game, &Game_NMRA::CheckAnswer, i};
        touch->clicked += {game, &Game_NMRA::GivePicked, i};
    }
    game->speech = AddPersonSpeech(board, 280);
    game->listenInstruction = AddInstruction(board, {.at = {0, -420}});
    game->instruction = AddInstruction(board, {.at = {0, -200}});
    auto options = board->AddChild("Options", {.at = {0, -352}});
    for (int i = 0; auto& option : game->answerHolder) {
        option = AddAnswerItem(options, "Option" + std::to_string(i));
        auto touch = option->Get<TouchArea>();
        // The index is raised here, after its last use for this option.
        touch->clicked += {game, &Game_NMRA::PickUp, i++};
        // A drag puts back whatever was raised, so a later tap on a slot cannot give that option
        // as well.
        touch->dragBegan += {game, &Game_NMRA::PickUp, -1};
    }

    AddNamoraTutorial(AddTutorialStage(kit));
}
