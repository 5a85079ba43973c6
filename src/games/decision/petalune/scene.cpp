#include "games/decision/petalune/scene.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/decision/petalune/game_petalune.h"
#include "games/decision/petalune/garden/flower_bed.h"
#include "games/decision/petalune/garden/game_petalune_flower.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "games/decision/petalune/petalune_row.h"
#include "games/decision/petalune/tutorial/game_petalune_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

/// The packets, and the can that takes their place.
void AddGardenTools(Ref<Object> board, Ref<Game_Petalune> game) {
    const Placement beside{.at = {520, -56}, .active = false};
    game->seedTool = board->AddChild("SeedTool", beside);
    for (int index = 0; index < GardenPlan::MOST_PACKETS; ++index) {
        auto packet = game->flowerButton.emplace_back(AddSeedPacket(game->seedTool, "Packet" + std::to_string(index)));
        packet->Get<Button>()->clicked += {game, &Game_Petalune::SelectPacket, index};
    }
    game->waterTool = AddWaterTool(board, "WaterTool", beside);
    game->waterTool->SetSelected(true);
    game->waterTool->Get<Button>()->clicked += {game, &Game_Petalune::SelectCan};
    for (const auto& tool : {game->seedTool, game->waterTool->object}) AddEntrance(tool, 0.25f);
}

}  // namespace

void BuildPetaluneScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 12,
                                         .folder = "games/decision/petalune",
                                         .ownName = "Petalune",
                                         .ground = Palette::Sun,
                                         .checkLevelRow = PetaluneRow::Check});
    auto game = kit.AddGame<Game_Petalune>();

    AddScenery(kit);
    auto board = AddBoard(kit, {1580, 1140});
    game->bed = AddFlowerBed(board, "Plot", GardenPlan::LONGEST_SIDE * GardenPlan::LONGEST_SIDE, {.at = {-250, -56}});
    game->bed->object->Add<OpacityGroup>()->alpha = 0;
    for (int index = 0; const auto& plot : game->bed->soilList)
        plot->Get<Button>()->clicked += {game, &Game_Petalune::ClickSoil, index++};
    AddGardenTools(board, game);
    game->instructions = AddInstruction(kit.playArea);
    game->mark = AddAnswerMark(kit.playArea, {.size = {80, 80}});
    game->points = AddFloatingPoints(kit.playArea);
    AddPetaluneTutorial(AddTutorialStage(kit));
}
