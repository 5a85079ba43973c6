/*
 * Puts the game's objects together and wires their events. Clicks on ducks, on the confirm button
 * and on the tap area go to the game, while presses go to the water, which draws a ring and
 * reports back through `touched`. The game component is made first, because the later steps store
 * their objects in its fields and bind handlers to it.
 */
#include "games/memory/pondivar/scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/pondivar/game_pondivar.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "games/memory/pondivar/pond/pond_water.h"
#include "games/memory/pondivar/pond/question_sign.h"
#include "games/memory/pondivar/pond/tap_sign.h"
#include "games/memory/pondivar/pondivar_row.h"
#include "games/memory/pondivar/tutorial/game_pondivar_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr float COLUMN_WIDTH = 448;

/// At the right of the field: the kinds to watch, what is asked, and the button that confirms.
void AddQuestionColumn(Ref<Object> board, Ref<Game_Pondivar> game) {
    // From the top, the kinds fill 220 to 444, the question sign -4 to 204, the instruction starts
    // at -20 and grows downwards, and the button fills -444 to -324. A change to one height has to
    // keep these apart.
    auto column = board->AddChild("Column", {.at = {540, 0}});
    game->questionObj =
        AddShape(column, "Kinds", Palette::White, Measure::PANEL_RADIUS, {.at = {0, 332}, .size = {COLUMN_WIDTH, 224}})
            ->object;
    // The panel stays active but clear, so it is shown by raising its alpha and not by activating
    // it.
    game->questionObj->Add<OpacityGroup>()->alpha = 0;
    AddText(game->questionObj, "Caption", "PV_Watch", TypeStyle::Strong,
            {.at = {0, 68}, .size = {COLUMN_WIDTH - 24, 56}});
    auto icons = AddRow(game->questionObj, "Icons", {.at = {0, -32}}, {.spacing = 12});
    for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind) game->icon_focusDuck[kind] = AddKindIcon(icons, kind);

    game->instruction = AddInstruction(column, {.at = {0, -20}, .pivot = Vec2(0.5f, 1)});
    game->instruction->widest = COLUMN_WIDTH;
    // As a child of the instruction, the sign keeps below the text however many lines that takes.
    game->tapSign = AddTapSign(game->instruction->object);
    game->questionSign = AddQuestionSign(column, {.at = {0, 100}});
    auto confirm = AddButton(column, "ConfirmButton", "Common_Done",
                             {.at = {0, -384}, .size = {COLUMN_WIDTH, 120}, .active = false},
                             {.icon = "check", .sound = ButtonLook::SILENT, .fontSize = 48});
    confirm->clicked += {game, &Game_Pondivar::CheckAllAnswer};
    game->confirmButton = confirm->object;
    AddEntrance(confirm->object, 0.5f);
}

}  // namespace

void BuildPondivarScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(
        scene,
        {.gameID = 6, .folder = "games/memory/pondivar", .ownName = "Pondivar", .checkLevelRow = PondivarRow::Check});
    auto game = kit.AddGame<Game_Pondivar>();
    game->audioSource2 = kit.game->Add<SoundSource>();

    auto water = AddPondWater(kit);
    water->touched += {game, &Game_Pondivar::OnTouch};
    auto board = AddBoard(kit, {1580, 960});
    auto field = board->AddChild("Field", {.at = {-222, -8}});
    // As many ducks as a round can ever need are made once, and each stays hidden until its
    // `Init`. The index bound to the click tells the game which entry of `duckList` was meant.
    for (int i = 0; i < Flock::MOST_DUCKS; ++i) {
        game->duckList[i] = AddDuck(field, "Duck" + std::to_string(i));
        game->duckList[i]->Get<Button>()->clicked += {game, &Game_Pondivar::ClickDuck, i};
        // A duck lies over the water's surface and takes the press, so it has to pass it on for
        // the ring.
        game->duckList[i]->object->Add<TouchArea>()->pressed += {water, &PondWater::Ripple};
    }
    AddQuestionColumn(board, game);
    game->points = AddFloatingPoints(kit.playArea);
    game->clickCollider = AddWash(kit.playArea, "TapArea", Color::Clear)->object;
    game->clickCollider->Hide();
    game->clickCollider->Add<Button>()->clicked += {game, &Game_Pondivar::Clicked};
    // While it is shown, this area takes the presses in place of the surface, so it passes them on
    // too.
    game->clickCollider->Add<TouchArea>()->pressed += {water, &PondWater::Ripple};
    AddPondivarTutorial(AddTutorialStage(kit));
}
