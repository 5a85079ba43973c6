/*
 * Builds the game's scene: scenery, board, star field, answer tiles, guess panel and score text.
 * The game component is made early, because the parts are stored in its members and their events
 * are bound to its handlers. Taps on the field go to OnClick, and choices among the tiles to the
 * handler of their question. The field, both sets of tiles and the countdown banner share one
 * place on the board.
 */
#include "games/spatial/nocturo/scene.h"

#include "engine/animation/animator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/nocturo/game_nocturo.h"
#include "games/spatial/nocturo/sky/answer_tiles.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "games/spatial/nocturo/tutorial/game_nocturo_tutorial.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

// Middle of the field on the board. A field 1200 wide reaches from -450 to 750 here, which leaves
// the left of the 1540 wide board to the guess panel.
constexpr Vec2 FIELD_PLACE{150, -52};

/// Two puffs, one after the other, from the hut's chimney.
void AddSmoke(Ref<Object> scenery) {
    constexpr float SECONDS = 7;
    for (float start : {0.0f, 0.5f}) {
        auto puff = AddShape(scenery, "Smoke", Color::White, 0, {.at = {-571, -190}, .size = {60, 48}});
        puff->image = "./art/smoke.svg";
        auto rise = puff->object->Add<Animator>();
        // Alpha is 0 at both ends of the loop, so the jump back to the small puff at the chimney
        // is not seen.
        rise->AddState("Rise", {.loop = true,
                                .tracks = {Track::Offset({{0, {0, 0}}, {SECONDS, {34, 190}, Ease::Linear}}),
                                           Track::Scale({{0, 0.4f}, {SECONDS, 1.7f, Ease::Linear}}),
                                           Track::Alpha({{0, 0}, {1, 0.35f}, {SECONDS, 0}})}});
        rise->Play("Rise", start);
    }
}

/// On the hills at both sides.
void AddVillage(Ref<Object> scenery, Ref<Game_Nocturo> game) {
    // The places alternate between right and left, and the village list keeps this order, so huts
    // lit in turn from its start spread over both sides.
    for (Vec2 place : {Vec2(780, -90), Vec2(-790, -84), Vec2(915, -96), Vec2(-925, -92), Vec2(846, -62),
                       Vec2(-860, -118), Vec2(804, -152), Vec2(-738, -126), Vec2(888, -164), Vec2(-732, -176)}) {
        // Inactive until the game shows it.
        auto hut = AddShape(scenery, "Hut", Color::White, 0, {.at = place, .size = {72, 66}, .active = false});
        hut->image = "./art/hut.svg";
        AddEntrance(hut->object, 1);
        game->village.push_back(hut->object);
    }
}

/// Gives the picture on it.
Ref<Picture> AddDisc(Ref<Object> parent, const std::string& name, const Placement& placement) {
    auto disc = AddShape(parent, name, Palette::Deeper, Picture::ROUND, placement);
    // The icon is 70 percent of the disc, 56 on a disc of 80. Callers that need the disc itself
    // have to go through the icon's parent.
    return AddShape(disc->object, "Icon", Color::White, 0, {.size = placement.size * 0.7f});
}

Ref<Object> AddSmallDisc(Ref<Object> row, const std::string& name, const std::string& image) {
    auto icon = AddDisc(row, name, {.size = {80, 80}});
    icon->image = image;
    // The disc is returned and not the icon, so that hiding it takes both away.
    return icon->object->Parent();
}

/// At the left of the field: the kind that is asked for, the count, and the button that ends the learning.
void AddGuessPanel(Ref<Object> board, Ref<Game_Nocturo> game) {
    // The column is level with the field. The panel's top is at 208 + 192 = 400 above it, the same
    // as the top edge of a field 800 high. Its right edge, at -612 + 138 = -474, stays 24 clear of
    // the field.
    auto column = board->AddChild("Column", {.at = {-612, FIELD_PLACE.y}});
    game->guessPanel =
        AddShape(column, "Guess", Palette::White, Measure::PANEL_RADIUS, {.at = {0, 208}, .size = {276, 384}})->object;
    // The panel starts out transparent but active, unlike the button below, which starts inactive.
    game->guessPanel->Add<OpacityGroup>()->alpha = 0;
    game->GuessIcon = AddDisc(game->guessPanel, "Stars", {.at = {0, 84}, .size = {176, 176}});
    game->guessNum = AddValue(game->guessPanel, "Count", "", TypeStyle::Heading.Sized(64), {.at = {0, -50}});
    game->guessCaption =
        AddValue(game->guessPanel, "Caption", "", TypeStyle::Caption.OneLine(), {.at = {0, -124}, .size = {260, 56}});
    // This row lies at almost the same height as the caption, so the two would overlap if both
    // were shown with content.
    auto also = AddRow(game->guessPanel, "Also", {.at = {0, -132}});
    game->alsoPlanets = AddSmallDisc(also, "Planets", "./art/any_planet.svg");
    game->alsoShootingStars = AddSmallDisc(also, "ShootingStars", "./art/comet.svg");

    // Reaches from -132 to -12 in the column, which leaves 28 below the panel's lower edge at 16.
    auto done = AddButton(column, "DoneButton", "Common_Done", {.at = {0, -72}, .size = {276, 120}, .active = false},
                          {.fontSize = 48});
    done->clicked += {game, &Game_Nocturo::DoneButton};
    game->doneButton = done->object;
    AddEntrance(done->object, 0.3f);
}

}  // namespace

void BuildNocturoScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 16,
                                         .folder = "games/spatial/nocturo",
                                         .ownName = "Nocturo",
                                         .ground = Color::Hex(0x0A72A8),
                                         .checkLevelRow = NightSky::Check});
    auto game = kit.AddGame<Game_Nocturo>();
    auto scenery = AddScenery(kit)->object;
    AddSmoke(scenery);
    // Needs the game, whose village list it fills.
    AddVillage(scenery, game);
    auto board = AddBoard(kit, {1540, 960});

    game->field = AddStarField(board, FIELD_PLACE);
    // The touch area belongs to the field that AddStarField has made. OnClick measures the tap in
    // that same field's coordinates, so both must stay on one object.
    game->field->Get<TouchArea>()->pressed += {game, &Game_Nocturo::OnClick};
    game->GuessPlanet = AddPlanetTiles(board, {.at = FIELD_PLACE});
    game->GuessPlanet->chosen += {game, &Game_Nocturo::OnPlanetClick};
    // One tile for each count up to the most that Check lets a row ask for. With fewer tiles, some
    // rounds would have no right answer to tap.
    game->GuessShootingStars = AddCountTiles(board, NightSky::MOST_SHOOTING_STARS, {.at = FIELD_PLACE});
    game->GuessShootingStars->chosen += {game, &Game_Nocturo::OnShootingStarsClick};
    AddGuessPanel(board, game);
    game->guessText = AddInstruction(board, {.at = {0, 414}});
    // The line may be as wide as the board, since it stands above both the panel and the field.
    game->guessText->widest = board->size.x;
    kit.banner->band->at = FIELD_PLACE;
    game->mScoreText = AddFloatingPoints(kit.playArea);

    AddNocturoTutorial(AddTutorialStage(kit));
}
