/*
 * Builds the objects of Farm Watch and hands them to a single Game_Herdling, which runs the play.
 * The scenery, field, strip, answer mark and points are made here, and the game keeps references
 * to those it has to change. Input goes the other way: the grass, the field and the hint button
 * report to the game's OnMiss, OnClickCheck and GetHint. The game must exist before these are
 * wired, so it is added first.
 */
#include "games/decision/herdling/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/hud/timer.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/field/rosettes.h"
#include "games/decision/herdling/game_herdling.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

/// The strip has the time bar and the hint button in its corners, and the instruction between them.
constexpr Vec2 CORNER_SIZE{290, 88};

/// Behind the fence, far from the herd, its sails turn slowly. It stands between the instruction and the hint button.
void AddWindmill(Ref<Object> playArea) {
    // Anchored at a share of the play area's width and then shifted by a fixed amount, so it moves
    // along when the area changes its width.
    auto windmill = AddPicture(playArea, "Windmill", "./art/windmill.svg",
                               {.at = {-228, 396}, .size = {64, 96}, .anchors = Anchors::At(0.8875f, 0.5f)});
    // Mere decoration, like the sails, so neither may take a tap.
    windmill->takesTouches = false;
    auto sails = AddPicture(windmill->object, "Sails", "./art/sails.svg", {.at = {0, 28}, .size = {104, 104}});
    sails->takesTouches = false;
    // A full turn in 20 seconds. It ends at the angle where it began, and the linear ease keeps
    // the speed even, so the loop shows no jump.
    sails->object->Add<Animator>()->AddState(
        "Turn", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {20, -360, Ease::Linear}})}});
}

Ref<Timer> AddTimeBar(Ref<Object> playArea) {
    // Starts inactive, as a level may be untimed.
    auto pill = AddShape(playArea, "TimeLeft", Palette::White, Picture::ROUND,
                         {.at = {32, -16}, .size = CORNER_SIZE, .anchors = Anchors::TopLeft, .active = false})
                    ->object;
    AddIcon(pill, "Clock", "clock", Palette::BaseDark, {.at = {16, 0}, .anchors = Anchors::Left});
    auto track = AddShape(pill, "Track", Palette::Line, Picture::ROUND, {.at = {32, 0}, .size = {176, 24}})->object;
    AddEntrance(pill, 0.2f);
    auto timer = pill->Add<Timer>();
    // The bar starts as wide as its track and hangs from the left end, so a change of width shows
    // at the right.
    timer->timeBar =
        AddShape(track, "Bar", Palette::BaseDark, Picture::ROUND, {.size = track->size, .anchors = Anchors::Left})
            ->object;
    return timer;
}

void AddStrip(Ref<Object> playArea, Ref<Game_Herdling> game) {
    game->topUITimer = AddTimeBar(playArea);
    // Leaves 290 - 20 = 270 free on either side, the same on both, so the instruction stays in the
    // middle of the play area.
    auto middle = playArea->AddChild("Middle", Filling({.left = CORNER_SIZE.x - 20, .right = CORNER_SIZE.x - 20}));
    game->GameTypeInfoText = AddInstruction(middle, {.at = {0, -20}, .anchors = Anchors::Top});

    // The count lies over the button, so that it can be read while that is faded.
    auto plate = AddShape(playArea, "HintPlate", Palette::White, Picture::ROUND,
                          {.at = {-32, -16}, .size = CORNER_SIZE, .anchors = Anchors::TopRight});
    // Has no text of its own: the lens and the count are separate children of the plate, added
    // after it.
    game->hintButton =
        AddButton(plate->object, "HintButton", "", {.size = CORNER_SIZE}, {.colors = ButtonColors::White});
    AddIcon(plate->object, "Lens", "search", Palette::BaseDark,
            {.at = {20, 0}, .size = {52, 52}, .anchors = Anchors::Left});
    game->hintCountText = AddValue(plate->object, "HintCount", "", TypeStyle::Strong.Sized(32).OneLine(),
                                   Filling({.left = 72, .right = 16}));
    // The handler is bound to the game, which decides what a hint does; the button knows nothing
    // of the count.
    game->hintButton->clicked += {game, &Game_Herdling::GetHint};
}

}  // namespace

void BuildHerdlingScene(Ref<Object> scene) {
    // The check is handed over as a function, so that the framework can apply it to this game's
    // level rows.
    GameScene kit = AddGameScene(scene, {.gameID = 24,
                                         .folder = "games/decision/herdling",
                                         .ground = Color::Hex(0x93BF45),
                                         .checkLevelRow = HerdlingLevel::Check});
    auto game = kit.AddGame<Game_Herdling>();
    AddScenery(kit);
    AddWindmill(kit.playArea);
    game->rosettes = AddRosettes(kit.playArea, {0, 330});
    auto board = AddBoard(kit, {1660, 960});

    // Has no colour but still receives presses. At 2400 by 960 it reaches well past the 1600 by
    // 760 field on both sides, so a tap beside the herd is noticed too.
    auto grass = AddBox(board, "Grass", Color::Clear, 0, {.at = {0, -120}, .size = {2400, 960}})->object;
    grass->Add<TouchArea>()->pressed += {game, &Game_Herdling::OnMiss};
    game->field = AddField(board, {0, -90});
    // Taps on animals come through the field, apart from the presses on the grass that go to
    // OnMiss.
    game->field->animalTapped += {game, &Game_Herdling::OnClickCheck};
    // Takes its centre from the field, so the field must be added first. It is larger than the
    // field by the gap, to cover animals at the very edge.
    game->Distraction = AddShape(board, "Distraction", Palette::Mist, Measure::PANEL_RADIUS,
                                 {.at = game->field->object->at, .size = Pasture::SIZE + Measure::GAP})
                            ->object;
    // Transparent until it is faded in; the group fades the panel and what lies in it as one.
    game->Distraction->Add<OpacityGroup>()->alpha = 0;

    auto icons = AddRow(board, "Icons", {.at = {0, 334}}, {.spacing = 4});
    game->iconTemplate = AddShape(icons, "Icon", Color::White, 0, {.size = {72, 72}})->object;
    // Serves as a pattern for the icons in the row and is not shown itself.
    game->iconTemplate->SetAside();

    // Fills in the game's timer, instruction and hint references.
    AddStrip(kit.playArea, game);
    game->mark = AddAnswerMark(board, {.size = {88, 88}});
    game->points = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_new.svg", "Herdling_HelpNew"},
                      {"./art/help_swap.svg", "Herdling_HelpSwap"},
                      {"./art/help_hide.svg", "Herdling_HelpHide"}});
}
