#include "games/decision/herdling/scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/hud/timer.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/game_herdling.h"
#include "shell/kit/kit.h"

namespace {

constexpr float STRIP_HEIGHT = 420;

Ref<Timer> AddTimeBar(Ref<Object> board) {
    auto pill = AddShape(board, "TimeLeft", Palette::White, Picture::ROUND,
                         {.at = {-660, STRIP_HEIGHT}, .size = {300, 80}, .active = false})
                    ->object;
    AddIcon(pill, "Clock", "clock", Palette::BaseDark, {.at = {16, 0}, .anchors = Anchors::Left});
    auto track = AddShape(pill, "Track", Palette::Line, Picture::ROUND, {.at = {32, 0}, .size = {184, 24}})->object;
    auto timer = pill->Add<Timer>();
    timer->timeBar =
        AddShape(track, "Bar", Palette::BaseDark, Picture::ROUND, {.size = track->size, .anchors = Anchors::Left})
            ->object;
    return timer;
}

}  // namespace

void BuildHerdlingScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 24,
                                         .folder = "games/decision/herdling",
                                         .ground = Color::Hex(0x93BF45),
                                         .checkLevelRow = HerdlingLevel::Check});
    auto game = kit.AddGame<Game_Herdling>();
    AddScenery(kit);
    auto board = AddBoard(kit, {1660, 960});

    auto grass = AddBox(board, "Grass", Color::Clear, 0, {.at = {0, -120}, .size = {2400, 960}})->object;
    grass->Add<TouchArea>()->pressed += {game, &Game_Herdling::OnMiss};
    game->field = AddField(board, {0, -90});
    game->field->animalTapped += {game, &Game_Herdling::OnClickCheck};
    game->Distraction = AddShape(board, "Distraction", Palette::Mist, Measure::PANEL_RADIUS,
                                 {.at = game->field->object->at, .size = Pasture::SIZE + Measure::GAP})
                            ->object;
    game->Distraction->Add<OpacityGroup>()->alpha = 0;

    auto icons = AddRow(board, "Icons", {.at = {0, 334}}, {.spacing = 4});
    game->iconTemplate = AddShape(icons, "Icon", Color::White, 0, {.size = {72, 72}})->object;
    game->iconTemplate->SetAside();

    game->topUITimer = AddTimeBar(board);
    game->GameTypeInfoText = AddInstruction(board, {.at = {0, STRIP_HEIGHT}});
    game->GameTypeInfoText->widest = 980;
    game->hintButton = AddButton(board, "HintButton", "", {.at = {660, STRIP_HEIGHT}, .size = {300, 96}},
                                 {.colors = ButtonColors::White, .icon = "search", .fontSize = 36});
    game->hintButton->clicked += {game, &Game_Herdling::GetHint};
    game->mark = AddAnswerMark(board, {.size = {72, 72}});
    for (auto& points : game->scoreFeedbackPool) points = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_new.svg", "Herdling_HelpNew"},
                      {"./art/help_swap.svg", "Herdling_HelpSwap"},
                      {"./art/help_hide.svg", "Herdling_HelpHide"}});
}
