#include "games/decision/cardovel/scene.h"

#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/cardovel/cardovel_row.h"
#include "games/decision/cardovel/game_cardovel.h"
#include "games/decision/cardovel/table/card_table.h"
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
    game->table = AddCardTable(AddBoard(kit, CardTable::SIZE));
    game->table->cardTapped += {game, &Game_Cardovel::OnCardClick};
    game->table->DrawButton->Get<Button>()->clicked += {game, &Game_Cardovel::DrawCard};
    game->instruction = AddInstruction(kit.playArea);
    game->cross = AddAnswerMark(kit.playArea, {.size = {72, 72}});
    game->points = AddFloatingPoints(kit.playArea);
    AddCardovelTutorial(AddTutorialStage(kit));
}
