#include "games/spatial/lumbrel/scene.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/score_animation.h"
#include "gameframework/traffic/small_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/game_spatial_connection_2.h"
#include "games/spatial/lumbrel/lumbrel_row.h"
#include "games/spatial/lumbrel/tutorial/game_spatial_connection_tutorial.h"
#include "shell/kit/kit.h"

namespace {

/// Bonuses are told between the two signs, where they hide no dot.
Ref<ScoreAnimation> AddBonusText(Ref<Object> table, std::string name, float y) {
    auto place = table->AddChild(std::move(name), {.at = {0, y}, .scale = 1.45f});
    auto text =
        AddValue(place, "Text", "", TypeStyle::Heading.Sized(72).In(Palette::Deep).OneLine(), {.size = {900, 112}})
            ->object;
    text->Add<OpacityGroup>();
    return text->Add<ScoreAnimation>();
}

}  // namespace

void BuildLumbrelScene(Ref<Object> scene) {
    using Rules = Game_SpatialConnection_2;
    GameScene kit = AddGameScene(scene, {.gameID = 2,
                                         .folder = "games/spatial/lumbrel",
                                         .ownName = "Lumbrel",
                                         .ground = Color::Hex(0xA98FF3),
                                         .checkLevelRow = LumbrelRow::Check});
    auto game = kit.AddGame<Rules>();

    AddScenery(kit);
    auto table = AddBoard(kit, {1556, 960});
    game->g_gameObj = table->AddChild("Boards");
    game->g_gameObj->Add<OpacityGroup>()->alpha = 0;
    game->answerboard = AddDotBoard(game->g_gameObj, false, {.at = {-420, -120}}, {0, 414});
    game->playerboard = AddDotBoard(game->g_gameObj, true, {.at = {420, -120}}, {0, 414});
    AddIcon(game->g_gameObj, "Arrow", "next", Palette::Deep, {.at = {0, -120}, .size = {96, 96}});
    game->g_comboText = AddBonusText(table, "Combo", 320);
    game->g_speedText = AddBonusText(table, "SpeedBonus", 244);
    game->g_scoreText = AddSmallPoints(table);
    game->instruction = AddInstruction(kit.playArea);

    game->playerboard->pressed += {game, &Rules::CreateTmpLine};
    game->playerboard->reached += {game, &Rules::CheckNearestDot};
    game->playerboard->released += {game, &Rules::DrawLineDrag};

    AddLumbrelTutorial(AddTutorialStage(kit));
}
