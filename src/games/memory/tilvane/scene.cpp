/*
 * Puts the whole game together: scenery, hints, board, floating points and tutorial.
 * BuildTilvaneScene makes the game object first, and each helper then adds its part to the play
 * area and stores what the game needs in the game's fields. What is added later lies on top, so
 * the order of the calls is also the order of the layers. Hints that the game fades in start
 * invisible, and the board gets a single tile, fully wired and set aside.
 */
#include "games/memory/tilvane/scene.h"

#include <array>

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/hud/timer.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/board/tile_look.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "games/memory/tilvane/garden.h"
#include "games/memory/tilvane/tilvane_row.h"
#include "games/memory/tilvane/tutorial/game_tilvane_tutorial.h"
#include "shell/kit/kit.h"

namespace {

// The tutorial takes its pair from the first entry and its odd tile from the second.
constexpr std::array SYMBOLS = {"heart",  "star", "sun", "moon", "leaf",     "drop",     "fish", "house",
                                "flower", "boat", "key", "bell", "mushroom", "umbrella", "bolt", "butterfly"};
// The level table allows as many pairs, and so symbols, as PICTURES. With fewer names here a level
// could ask for a picture that isn't there.
static_assert(SYMBOLS.size() == TilvaneRow::PICTURES);

/// The strip below the board.
constexpr float HINTS_HEIGHT = 168;

std::string SymbolImage(const std::string& symbol) { return "./art/" + symbol + ".svg"; }

/// Makes an object invisible until the game fades it in.
Ref<OpacityGroup> Faded(Ref<Object> object) {
    Ref<OpacityGroup> group = object->Add<OpacityGroup>();
    group->alpha = 0;
    // These objects lie over large parts of the play area, and even unseen they could otherwise
    // swallow taps.
    group->blocksInput = false;
    return group;
}

void AddHints(Ref<Object> area, Ref<Game_Tilvane> game) {
    auto darken = AddShape(area, "Darken", Color::Hex(0x169483).WithAlpha(0.09f), 0, Filling())->object;
    game->darkenEffect = Faded(darken);

    // A child of the darkening, so the bar and the hand fade in and out along with it.
    auto track = AddShape(darken, "FadeBar", Palette::Deep.WithAlpha(0.4f), Picture::ROUND,
                          {.at = {0, 64}, .size = {720, 14}, .anchors = Anchors::Bottom})
                     ->object;
    game->timer = track->Add<Timer>();
    // The pivot on the left edge keeps that end in place when the bar is scaled.
    game->timer->timeBar =
        AddShape(track, "Bar", Color::White, Picture::ROUND, {.anchors = Anchors::Fill, .pivot = Vec2(0, 0.5f)})
            ->object;
    auto hand = AddPicture(track, "WaitHand", "./art/wait.svg",
                           {.at = {-148, 0}, .size = {88, 88}, .anchors = Anchors::BottomLeft});
    // Has an opacity of its own within the track's, so it can stay hidden while the bar shows.
    game->waitHand = Faded(hand->object);

    auto ready = AddButton(area, "ReadyButton", "Tilvane_Ready",
                           {.at = {566, 40}, .size = {280, 104}, .anchors = Anchors::Bottom, .active = false},
                           {.colors = ButtonColors::White});
    ready->clicked += {game, &Game_Tilvane::SkipTimer};
    game->readyButton = ready->object;

    auto glow = AddShape(area, "AttentionGlow", Palette::Sun, Measure::PANEL_RADIUS, Filling(Margins::All(8)));
    glow->stroke = 10;
    auto reason = AddRow(glow->object, "Reason", {.size = {0, 52}, .anchors = Anchors::Bottom},
                         {.spacing = 12, .padding = {.left = 24, .right = 28}});
    // The ground fills the row behind the icon and the text. Counted as an item, it would take a
    // place beside them.
    LeaveOut(AddShape(reason, "Ground", Palette::Sun, Picture::ROUND, Filling())->object);
    AddIcon(reason, "Icon", "attention", Palette::Ink, {.size = {36, 36}});
    AddText(reason, "Text", "Tilvane_Attentive", TypeStyle::Strong.Sized(30));
    game->attentionEffect = Faded(glow->object);
}

void AddBoard(Ref<Object> area, Ref<Game_Tilvane> game) {
    // The bottom margin keeps the board clear of the hints, whose bar, hand and button stand in
    // that strip.
    auto table = area->AddChild("Table", Filling({.left = 40, .top = 16, .right = 40, .bottom = HINTS_HEIGHT}));
    game->board = table->AddChild("Board");
    // A large board shrinks to fit the table, while a small one grows by a tenth at most.
    game->board->Add<FitToParent>()->largestScale = 1.1f;

    // The look, the script and the button belong to one object. All links between them are made
    // before it is set aside.
    auto look = AddTile(game->board, "TilvaneTile");
    auto tile = look->object->Add<Game_Tilvane_Tile>();
    tile->gameScript = game;
    tile->look = look;
    look->Get<Button>()->clicked += {tile, &Game_Tilvane_Tile::OnClick};
    game->blankTile = look->object;
    game->blankTile->SetAside();
    // Keeps the order of SYMBOLS, so an index means the same picture in both.
    for (const char* symbol : SYMBOLS) game->tileSymbol.push_back(SymbolImage(symbol));
}

void AddTutorial(const TutorialStage& stage) {
    using Tutorial = Game_Tilvane_Tutorial;
    auto tutorial = stage.AddTutorial<Tutorial>(Tutorial::SIDE_POST, 580);

    // One opacity for all three tiles, so they can fade in as a group.
    auto tiles = stage.object->AddChild("Tiles");
    tutorial->tilesObj = tiles->Add<OpacityGroup>();
    // Needs a handler for each tile, in the order of the tiles.
    constexpr std::array CLICKS = {&Tutorial::Click, &Tutorial::Click2, &Tutorial::Click3};
    for (int i = 0; i < std::ssize(tutorial->tiles); ++i) {
        auto tile = tutorial->tiles[i] = AddTile(tiles, "Tile" + std::to_string(i + 1));
        // Tiles 0 and 1 give index 0 and share a picture. Tile 2 gives 1 and is the odd one.
        tile->symbol->image = SymbolImage(SYMBOLS[i / 2]);
        tile->Get<Button>()->clicked += {tutorial, CLICKS[i]};
    }

    auto timer =
        AddShape(stage.object, "Timer", Palette::Deep, Picture::ROUND, {.at = {-350, -140}, .size = {232, 88}});
    AddIcon(timer->object, "Icon", "clock", Palette::TextLight,
            {.at = {24, 0}, .size = {48, 48}, .anchors = Anchors::Left});
    tutorial->timer = timer->object;
    tutorial->timerText =
        AddValue(timer->object, "Text", "", TypeStyle::Strong.Sized(40).In(Palette::White), Filling({.left = 56}));
}

}  // namespace

void BuildTilvaneScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 1,
                                         .folder = "games/memory/tilvane",
                                         .ownName = "Tilvane",
                                         .ground = Color::Hex(0x62D9C7),
                                         .checkLevelRow = TilvaneRow::Check});
    // Comes before the helpers, because they write into its fields.
    auto game = kit.AddGame<Game_Tilvane>();
    game->lanterns = AddGarden(kit);
    // Before the board, so the darkening lies behind the tiles.
    AddHints(kit.playArea, game);
    AddBoard(kit.playArea, game);
    // After the board, so that a pair flies off behind it.
    game->instruction = AddInstruction(kit.playArea, {.at = {0, 88}, .anchors = Anchors::Bottom});
    // Above the board as well, or the tiles would cover the points.
    game->scoreTextScript = AddFloatingPoints(kit.playArea);
    AddTutorial(AddTutorialStage(kit));
}
