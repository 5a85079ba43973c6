/*
 * Builds the object tree of the Zonivar game and stores its parts in the fields of the
 * Game_Zonivar component. Control then comes back through events: a landing on the map calls
 * AskAhead, turning the clock calls FollowClock, releasing it calls GuideHand, and the submit
 * button calls SubmitAnswer. The component has to be added first, since the later steps fill its
 * fields and bind events to it.
 */
#include "games/spatial/zonivar/scene.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/hud/headband_switch.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/spatial/zonivar/clock/banner_plane.h"
#include "games/spatial/zonivar/clock/draw_background.h"
#include "games/spatial/zonivar/clock/setting_clock.h"
#include "games/spatial/zonivar/game_zonivar.h"
#include "games/spatial/zonivar/map/city_card.h"
#include "games/spatial/zonivar/map/world_map.h"
#include "shell/kit/kit.h"

namespace {

void AddQuestionPanel(Ref<Object> parent, Ref<Game_Zonivar> game) {
    constexpr float WIDTH = 600;
    constexpr float FOOT = -262;
    // The panel is 640 wide, so the cards and the question, at 600, keep a margin.
    auto panel = AddPanel(parent, "Panel", {.at = {356, -26}, .size = {WIDTH + 40, 680}}, {.enters = false}).object;
    game->dis_cityA = AddCityCard(panel, "CityA", {}, WIDTH);
    game->dis_cityB = AddCityCard(panel, "CityB", {0, -36}, WIDTH);
    // The row is a child of the second card, not of the panel, so it goes wherever that card goes.
    auto way = AddRow(game->dis_cityB->object, "Way", {.at = {0, 136}}, {.spacing = 12});
    AddIcon(way, "Arrow", "down", Palette::BaseDark, {.size = {40, 40}});
    game->differenceText = AddValue(way, "Difference", "", TypeStyle::Body.OneLine());
    game->questionTxt = AddValue(panel, "Question", "", TypeStyle::Body.Sized(40), {.size = {WIDTH, 120}});

    auto submit = AddButton(panel, "SubmitButton", "Zonivar_Submit", {.at = {0, FOOT + 6}, .size = {400, 104}},
                            {.icon = "check", .sound = ButtonLook::SILENT, .fontSize = 48});
    submit->clicked += {game, &Game_Zonivar::SubmitAnswer};
    game->submitButton = submit->object;
    // At -262 it takes nearly the same place as the button at -256, so the two overlap if both are
    // shown.
    auto result = AddRow(panel, "Result", {.at = {0, FOOT}});
    game->mark = AddAnswerMark(result);
    game->resultText = AddValue(result, "Grade", "", TypeStyle::Heading);
}

}  // namespace

void BuildZonivarScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 26, .folder = "games/spatial/zonivar"});
    auto game = kit.AddGame<Game_Zonivar>();
    kit.hud.group->Get<HeadbandSwitch>()->hasStream = false;
    game->citiesData = "./cities.csv";
    game->map = AddWorldMap(kit.playArea, game->MAX_ROUND());
    game->map->landed += {game, &Game_Zonivar::AskAhead};

    game->clockObj = kit.playArea->AddChild("ClockView", Filling())->Add<OpacityGroup>();
    // Both have to be undone to see the clock: once shown, the view is still transparent until its
    // alpha rises.
    game->clockObj->alpha = 0;
    game->clockObj->object->Hide();
    game->c_background = AddSky(game->clockObj->object);
    game->plane = AddBannerPlane(game->clockObj->object, 396);
    auto board = AddBoard(kit, {1420, 960});
    // Under the clock view the board, with the clock and the questions on it, fades and hides
    // together with the sky and the plane.
    board->SetParent(game->clockObj->object);
    game->clock = AddSettingClock(board, {-340, 26});
    game->clock->turned += {game, &Game_Zonivar::FollowClock};
    game->clock->released += {game, &Game_Zonivar::GuideHand};
    AddQuestionPanel(board, game);

    // A child of the play area, not of the clock view, so it can be seen while that is hidden.
    game->instruction = AddInstruction(kit.playArea, {.at = {0, 16}, .anchors = Anchors::Bottom});
    // It lies on the dark skyline.
    AddShape(game->instruction->object, "Rim", Palette::White, Instruction::HEIGHT / 2, Filling())->stroke =
        Measure::HAIRLINE;
    game->addscoreText = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_city.svg", "Zonivar_HelpCity"},
                      {"./art/help_clock.svg", "Zonivar_HelpClock"},
                      {"./art/help_sky.svg", "Zonivar_HelpSky"}});
}
