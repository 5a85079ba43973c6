/*
 * Builds the scene of the card pyramid and wires its parts together. The game object comes first,
 * because the table's events are bound to it: a tap on a card reaches OnCardClick, a tap on the
 * pile DrawCard. The game in turn gets references to the table, the instruction and the feedback
 * objects it works with.
 */
#include "games/decision/cardovel/scene.h"

#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/cardovel/cardovel_row.h"
#include "games/decision/cardovel/game_cardovel.h"
#include "games/decision/cardovel/table/card_table.h"
#include "games/decision/cardovel/table/pyramid_site.h"
#include "games/decision/cardovel/tutorial/game_cardovel_tutorial.h"
#include "shell/kit/kit.h"

void BuildCardovelScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 8,
                                         .folder = "games/decision/cardovel",
                                         .ownName = "Cardovel",
                                         .ground = Color::Hex(0x93BF45),
                                         .checkLevelRow = CardovelRow::Check});
    auto game = kit.AddGame<Game_Cardovel>();

    AddScenery(kit);
    game->site = AddPyramidSite(kit.playArea);
    auto board = AddBoard(kit, CardTable::SIZE);
    board->Get<FitToParent>()->content = CardTable::IN_USE;
    game->table = AddCardTable(board);
    game->table->cardTapped += {game, &Game_Cardovel::OnCardClick};
    // The space under the pile draws as well. CardTable::Show hides DrawButton once the pile is
    // empty but leaves the space, so the handler can be called with no card left, which
    // PyramidBoard::DrawCard does not allow.
    for (const auto& pile : {game->table->DrawButton, game->table->pileSpace})
        pile->Get<Button>()->clicked += {game, &Game_Cardovel::DrawCard};
    game->instruction = AddInstruction(board, {.at = {445, 426}, .pivot = Vec2(0.5f, 1)});
    game->instruction->widest = 580;
    game->cross = AddAnswerMark(kit.playArea, {.size = {72, 72}});
    game->points = AddFloatingPoints(kit.playArea);
    AddCardovelTutorial(AddTutorialStage(kit));
}
