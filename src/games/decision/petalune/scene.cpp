/*
 * Assembles the game's scene: scenery, the board with its bed and tools, the feedback parts and
 * the tutorial. The `Game_Petalune` component is created before these, because the builders store
 * their objects in its fields and connect buttons to its methods. Clicks on plots and packets pass
 * on an index; for a plot it is the place in `soilList`, which `FlowerBed::Show` matches to the
 * plan's plots. The bed and the three tools start out of sight, the bed through alpha 0 and the
 * tools by being inactive.
 */
#include "games/decision/petalune/scene.h"

#include "engine/animation/animator.h"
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

/// They drift to and fro, slowly and each in its own time.
void AddClouds(Ref<Object> playArea) {
    // Each cloud moves 110 to the right and back in its own period, 26 s or 18 s, so the two do
    // not keep step.
    for (auto [place, seconds] : {std::pair(Vec2(-800, 406), 26.0f), {Vec2(560, 432), 18}}) {
        auto cloud = AddPicture(playArea, "Cloud", "./art/cloud.svg", {.at = place, .size = {180, 80}});
        cloud->takesTouches = false;
        cloud->object->Add<Animator>()->AddState(
            "Drift", {.loop = true, .tracks = {Track::Offset({{0, {}}, {seconds / 2, {110, 0}}, {seconds, {}}})}});
    }
}

/// It crawls over the meadow and back.
void AddSnail(Ref<Object> playArea) {
    auto snail =
        AddPicture(playArea, "Snail", "gameframework/things/snail.svg", {.at = {-680, -176}, .size = {84, 84}});
    snail->takesTouches = false;
    // The way out and the way back take 24 s each, with a second of rest after both. The snail
    // turns in the middle of a rest, at 24.5 s and 49.5 s; the two keys of a turn are only 0.01 s
    // apart, so that the picture flips at once instead of slowly narrowing.
    snail->object->Add<Animator>()->AddState(
        "Crawl",
        {.loop = true,
         .tracks = {
             Track::Offset({{0, {}}, {24, {-220, 0}}, {25, {-220, 0}}, {49, {}}, {50, {}}}),
             Track::Stretch({{0, {1, 1}}, {24.5f, {1, 1}}, {24.51f, {-1, 1}}, {49.5f, {-1, 1}}, {49.51f, {1, 1}}})}});
}

/// An hourglass above the bar that tells how long the marks still show.
void AddDropCard(Ref<Object> board, Ref<Game_Petalune> game, Placement placement) {
    placement.size = {320, 340};
    auto card = AddShape(board, "DropCard", Palette::White, Measure::PANEL_RADIUS, placement)->object;
    AddShape(card, "Hourglass", Palette::White, 0, {.at = {0, 44}, .size = {190, 190}})->image = "./art/hourglass.svg";
    auto track = AddShape(card, "Track", Palette::Line, Picture::ROUND, {.at = {0, -108}, .size = {256, 32}});
    game->dropCard = card;
    game->dropTime = AddShape(track->object, "Bar", Palette::Base, Picture::ROUND, {.anchors = Anchors::Left})->object;
}

/// The drops' time, the packets and the can, which take each other's place.
void AddGardenTools(Ref<Object> board, Ref<Game_Petalune> game) {
    const Placement beside{.at = {520, -56}, .active = false};
    AddDropCard(board, game, beside);
    game->seedTool = board->AddChild("SeedTool", beside);
    // Makes as many packets as a plan can ever have and binds each button to its index once, so
    // the handlers can stay as they are from round to round.
    for (int index = 0; index < GardenPlan::MOST_PACKETS; ++index) {
        auto packet = game->flowerButton.emplace_back(AddSeedPacket(game->seedTool, "Packet" + std::to_string(index)));
        packet->Get<Button>()->clicked += {game, &Game_Petalune::SelectPacket, index};
    }
    game->waterTool = AddWaterTool(board, "WaterTool", beside);
    game->waterTool->SetSelected(true);
    game->waterTool->Get<Button>()->clicked += {game, &Game_Petalune::SelectCan};
    for (const auto& tool : {game->dropCard, game->seedTool, game->waterTool->object}) AddEntrance(tool, 0.25f);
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
    AddClouds(kit.playArea);
    AddSnail(kit.playArea);
    auto board = AddBoard(kit, {1580, 1140});
    // Built for the largest bed, 36 plots, since `Show` hides plots but never adds any. With its
    // frame the longer side comes to about 951, so around x = −250 the bed ends near 226, clear of
    // the drop and water cards, whose left edge is at 520 − 160 = 360.
    game->bed = AddFlowerBed(board, "Plot", GardenPlan::LONGEST_SIDE * GardenPlan::LONGEST_SIDE, {.at = {-250, -56}});
    game->bed->object->Add<OpacityGroup>()->alpha = 0;
    for (int index = 0; const auto& plot : game->bed->soilList)
        plot->Get<Button>()->clicked += {game, &Game_Petalune::ClickSoil, index++};
    AddGardenTools(board, game);
    game->instructions = AddInstruction(kit.playArea);
    game->instructions->fadeSeconds = 1;
    game->mark = AddAnswerMark(kit.playArea, {.size = {80, 80}});
    game->points = AddFloatingPoints(kit.playArea);
    AddPetaluneTutorial(AddTutorialStage(kit));
}
