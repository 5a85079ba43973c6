/*
 * Puts together the Lumbrel scene: the scenery, the two boards with the sign between them, the
 * texts for points and bonuses, and the tutorial. The game component is created first, and the
 * objects built after it are stored in its fields. Only the player's board reports touches to the
 * rules, through its pressed, reached and released events. The tutorial comes last and gets a
 * stage of its own.
 */
#include "games/spatial/lumbrel/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/game_spatial_connection_2.h"
#include "games/spatial/lumbrel/lumbrel_row.h"
#include "games/spatial/lumbrel/tutorial/game_spatial_connection_tutorial.h"
#include "shell/kit/kit.h"

namespace {

Ref<Label> AddBonusText(Ref<Object> table, std::string name) {
    // The pill starts out transparent. Callers get the label, so they reach the opacity through
    // the object that holds it.
    auto pill = AddShape(table, std::move(name), Palette::Sun, Picture::ROUND, {.size = {0, 54}})->object;
    pill->Add<OpacityGroup>()->alpha = 0;
    auto text = pill->Add<Label>();
    text->SetStyle(TypeStyle::Heading.Sized(34).OneLine());
    return text;
}

/// Of a branch before the window, in a light wind.
void AddLeafShadow(Ref<Object> scenery) {
    // The first and last angles are both -4, so the loop closes without a jump.
    AddPicture(scenery, "Leaves", "./art/leaf_shadow.svg",
               {.at = {-610, 490}, .size = {300, 330}, .pivot = Vec2(0.5f, 1)})
        ->object->Add<Animator>()
        ->AddState("Sway", {.loop = true, .tracks = {Track::Rotation({{0, -4}, {2.4f, 4}, {4.8f, -4}})}});
}

/// Two wisps, one after the other, from the cup.
void AddSteam(Ref<Object> scenery) {
    constexpr float SECONDS = 4;
    // The value of start is used twice: it moves the second wisp to 844 + 32 * 0.5 = 860, and it
    // is passed to Play so that the two do not rise in step.
    for (float start : {0.0f, 0.5f}) {
        auto wisp = AddPicture(scenery, "Steam", "./art/steam.svg", {.at = {844 + 32 * start, 286}, .size = {40, 88}});
        wisp->takesTouches = false;
        auto rise = wisp->object->Add<Animator>();
        // Alpha is 0 at both ends of the loop, which hides the leap from the top offset back to
        // the cup.
        rise->AddState("Rise", {.loop = true,
                                .tracks = {Track::Offset({{0, {0, 0}}, {SECONDS, {12, 96}, Ease::Linear}}),
                                           Track::Scale({{0, 0.6f}, {SECONDS, 1.3f, Ease::Linear}}),
                                           Track::Alpha({{0, 0}, {SECONDS / 3, 0.9f}, {SECONDS, 0}})}});
        rise->Play("Rise", start);
    }
}

}  // namespace

void BuildLumbrelScene(Ref<Object> scene) {
    using Rules = Game_SpatialConnection_2;
    GameScene kit = AddGameScene(scene, {.gameID = 2,
                                         .folder = "games/spatial/lumbrel",
                                         .ownName = "Lumbrel",
                                         .ground = Color::Hex(0xA98FF3),
                                         .checkLevelRow = LumbrelRow::Check});
    // A stroke may begin while the round is still being announced.
    kit.banner->blockRaycast = false;
    auto game = kit.AddGame<Rules>();

    game->desk = AddScenery(kit, "./art/desk_morning.svg");
    auto scenery = AddScenery(kit)->object;
    AddLeafShadow(scenery);
    AddSteam(scenery);
    // The points layer further down has to match this size: 2593 by 1600 at a scale of 0.6 comes
    // to about 1556 by 960. Change them together.
    auto table = AddBoard(kit, {1556, 960});
    game->g_gameObj = table->AddChild("Boards");
    // The boards start out invisible, and nothing in this function raises their opacity.
    game->g_gameObj->Add<OpacityGroup>()->alpha = 0;
    // Boards and controls are one object, so whatever is done to the controls affects both boards
    // and the sign.
    game->controls = game->g_gameObj;
    game->answerboard = AddDotBoard(game->g_gameObj, false, {.at = {-420, -120}}, {0, 414});
    // One finger may point at it while another draws.
    game->answerboard->Get<OpacityGroup>()->blocksInput = false;
    // The flag is true for the board that is drawn on, as in the tutorial. The two boards lie 420
    // to either side of the sign.
    game->playerboard = AddDotBoard(game->g_gameObj, true, {.at = {420, -120}}, {0, 414});
    game->changeSign = AddShape(game->g_gameObj, "Change", Palette::Deep, 0, {.at = {0, -120}, .size = {128, 128}});
    game->g_comboText = AddBonusText(table, "Combo");
    game->g_speedText = AddBonusText(table, "SpeedBonus");
    // Small, so that the points hide little of the way ahead.
    game->g_scoreText = AddFloatingPoints(table->AddChild("PointsLayer", {.size = {2593, 1600}, .scale = 0.6f}));
    game->instruction = AddInstruction(kit.playArea);

    // The handlers are best understood by their events: CreateTmpLine runs on a press,
    // CheckNearestDot on a reached dot and DrawLineDrag on the release.
    game->playerboard->pressed += {game, &Rules::CreateTmpLine};
    game->playerboard->reached += {game, &Rules::CheckNearestDot};
    game->playerboard->released += {game, &Rules::DrawLineDrag};

    AddLumbrelTutorial(AddTutorialStage(kit));
}
