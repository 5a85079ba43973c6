/*
 * Builds the whole scene and wires it to the game. BuildGemdriftScene adds the game first, and
 * each helper then makes one part and stores what the game or the ship needs in their public
 * members. The window has to come before the controls, because the shield column and the steering
 * buttons take the ship that is made with it. Things inside the window are measured in field
 * units, and everything around it in canvas units.
 */
#include "games/attention/gemdrift/scene.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "engine/canvas/clip.h"
#include "engine/input/quick_taps.h"
#include "engine/sound/sound_source.h"
#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/attention/gemdrift/game_gemdrift.h"
#include "games/attention/gemdrift/gemdrift_row.h"
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"
#include "games/attention/gemdrift/space/game_gemdrift_bg.h"
#include "games/attention/gemdrift/space/game_gemdrift_glow.h"
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"
#include "shell/kit/kit.h"

namespace {

/// Being round, the window hides where things set out at every angle of the field.
constexpr float WINDOW = 920;
// Canvas units for one field unit. The window thus shows 920 / 100 = 9.2 field units, or 4.6 to
// each side of its middle.
constexpr float FIELD_UNIT = 100;
constexpr float CORNER_MARGIN = 40;

// Returns the shape so that the caller can listen to it. Only the ship does; the drifting things
// are just there to be met.
Ref<OverlapShape> AddContactCircle(Ref<Object> parent, float diameter) {
    auto shape = parent->AddChild("Contact", {.size = Vec2(diameter)})->Add<OverlapShape>();
    shape->form = OverlapShape::Form::Circle;
    return shape;
}

/// Each is about as wide as a lane, and touches the rocket where it looks so.
Ref<Object> AddDriftingTemplate(Ref<Game_Gemdrift> game, bool isItem, int kind) {
    // The kind is the index in the game's array and also picks the art: gem 1 uses
    // "./art/gem_1.svg" and "./art/shine_1.svg".
    const std::string art = fmt::format("{}_{}", isItem ? "gem" : "asteroid", kind);
    auto thing = game->asteroidHolder->AddTemplate("Drifting_" + art, {.size = Vec2(isItem ? 0.8f : 1)});
    thing->Add<Picture>()->image = "./art/" + art + ".svg";
    if (isItem) {
        AddPicture(thing, "Shine", fmt::format("./art/shine_{}.svg", kind), Filling());
        AddPicture(thing, "Twinkle", "./art/twinkle.svg", {.at = {-0.25f, 0.17f}, .size = Vec2(0.6f)})
            ->object->Add<Animator>()
            ->AddState("Twinkle", {.loop = true,
                                   .tracks = {Track::Scale({{0, 0}, {0.3f, 1}, {0.7f, 0}, {1.1f, 0}}),
                                              Track::Rotation({{0, 0}, {0.7f, 90}, {1.1f, 90}})}});
    }
    // A gem's circle is wider than its 0.8 picture and an asteroid's is narrower than its 1, so
    // gems are caught a little early and a close pass by an asteroid is forgiven.
    AddContactCircle(thing, isItem ? 0.9f : 0.8f);
    auto drift = thing->Add<Game_Gemdrift_Asteroid>();
    // Launch sets only the colour, the place and the motion, so the game and the kind have to be
    // on the template already.
    drift->gameScript = game;
    drift->isItem = isItem;
    return thing;
}

Ref<Game_Gemdrift_Ship> AddGemShip(Ref<Object> field) {
    const auto addEnd = [&](const char* name) {
        return AddPicture(field, name, "./art/way_end.svg", {.size = {0.3f, 1.6f}, .active = false});
    };
    // The ends belong to the field and not to the ship, so they stay where they are put while the
    // ship moves between them.
    auto leftEnd = addEnd("LeftEnd");
    auto rightEnd = addEnd("RightEnd");
    auto ship = field->AddChild("Ship")->Add<Game_Gemdrift_Ship>();
    ship->leftEnd = leftEnd;
    ship->rightEnd = rightEnd;
    // Flame and hull hang on an object of their own, so they can be moved or hidden without the
    // bubble, the explosion and the contact circle.
    ship->look = ship->object->AddChild("Look");
    // Held by its top edge at -0.35, which lies inside the hull, whose tail reaches down to -0.61.
    // No gap shows between them when the flame changes its length.
    auto flame = AddPicture(ship->look, "Flame", "./art/flame.svg",
                            {.at = {0, -0.35f}, .size = Vec2(0.34f), .pivot = Vec2(0.5f, 1)});
    flame->object->Add<Game_Gemdrift_Glow>();
    ship->hull = AddPicture(ship->look, "Hull", "./art/rocket_0.svg", {.size = {0.95f, 1.22f}});
    ship->shield =
        AddShape(ship->object, "Bubble", Palette::White, Picture::ROUND, {.size = Vec2(1.6f), .active = false});
    AddPicture(ship->shield->object, "Skin", "./art/bubble.svg", Filling());
    // At a scale of 0.4 it starts about 0.96 wide, which is the width of the hull.
    ship->explosion = AddPicture(ship->object, "Explosion", "gameframework/feedback/art/burst.svg",
                                 {.size = Vec2(2.4f), .scale = 0.4f, .active = false})
                          ->object;
    // The ship alone handles contacts, so each one is dealt with once. The circle is narrower than
    // the 0.95 hull, so a brush with the picture's edge does not count.
    AddContactCircle(ship->object, 0.72f)->entered += {ship, &Game_Gemdrift_Ship::Meet};
    return ship;
}

/// The astronaut floats, and the radar's beam goes round.
void AddCabin(const GameScene& kit, Ref<Game_Gemdrift> game) {
    const Ref<Object> cabin = AddScenery(kit)->object;
    // A full turn in 6 seconds ends as it began, so the loop shows no jump.
    AddPicture(cabin, "Radar", "./art/sweep.svg", {.at = {-826, 44}, .size = Vec2(132)})
        ->object->Add<Animator>()
        ->AddState("Sweep", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {6, -360, Ease::Linear}})}});
    game->astronaut = AddPicture(cabin, "Astronaut", "./art/astronaut.svg",
                                 {.at = {844, 140}, .size = {236, 350}, .pivot = Vec2(0.525f, 0.7f), .rotation = -8})
                          ->object->Add<Animator>();
    // First and last keys are equal in both tracks, so the floating repeats smoothly.
    game->astronaut->AddState("Float", {.loop = true,
                                        .tracks = {Track::Offset({{0, {0, -8}}, {3, {0, 8}}, {6, {0, -8}}}),
                                                   Track::Rotation({{0, -3}, {3, 3}, {6, -3}})}});
    // ShowTreasure plays this by its name when the goal is reached: two hops of 44 units in 1.4
    // seconds, leaning to one side and then to the other.
    game->astronaut->AddState(
        "Cheer",
        {.loop = true,
         .tracks = {Track::Offset({{0, {0, 0}}, {0.35f, {0, 44}}, {0.7f, {0, 0}}, {1.05f, {0, 44}}, {1.4f, {0, 0}}}),
                    Track::Rotation({{0, -8}, {0.35f, 0}, {0.7f, 8}, {1.05f, 0}, {1.4f, -8}})}});
}

void AddSpaceWindow(Ref<Object> parent, Ref<Game_Gemdrift> game) {
    auto view = AddWorldView(parent, "Window", FIELD_UNIT, {.size = Vec2(WINDOW)});
    // A corner radius of half the width makes the square window a circle.
    view->Get<Clip>()->radius = WINDOW / 2;
    // BeginTurn rotates this object alone. Stars, sights, drifting things and ship are placed
    // under it, while the rim below goes on the parent and stays still.
    game->gameBox = view->world->AddChild("Field");
    // As wide as the window. A circle fits inside a square of its own width at every angle, so no
    // corner of the sky shows empty during a turn.
    game->starBG = AddPicture(game->gameBox, "Stars", "./art/space_0.svg", {.size = Vec2(WINDOW / FIELD_UNIT)})
                       ->object->Add<Game_Gemdrift_BG>();
    // Nearer than the stars, and twice as high as the window, so that each thing comes by more rarely.
    AddPicture(game->gameBox, "Sights", "./art/sights.svg", {.size = Vec2(1, 2) * WINDOW / FIELD_UNIT})
        ->object->Add<Game_Gemdrift_BG>()
        ->speed = 0.08f;
    // Has to exist before the two loops, as AddDriftingTemplate puts its templates into it.
    game->asteroidHolder = game->gameBox->AddChild("Drifting");
    // The reference writes each template straight into the game's array, while `i` numbers the art
    // from 0.
    for (int i = 0; auto& prefab : game->itemPrefab) prefab = AddDriftingTemplate(game, true, i++);
    for (int i = 0; auto& prefab : game->asteroidPrefabs) prefab = AddDriftingTemplate(game, false, i++);
    game->playerShip = AddGemShip(game->gameBox);
    game->playerShip->gameScript = game;

    // Lies 12 units beyond the window's edge all round. At the RIM_AWAY scale of 2.7 it is about
    // 2549 across.
    auto rim = AddShape(parent, "Rim", Palette::White, Picture::ROUND, {.size = Vec2(WINDOW + 24)});
    rim->stroke = 20;
    game->rangeUI = rim->object;
}

/// The rocket over its shield points. A lost one leaves a trace.
void AddShieldColumn(Ref<Object> parent, Ref<Game_Gemdrift_Ship> ship) {
    auto column = AddShape(parent, "Shields", Palette::White, 60,
                           {.at = {-614, -CORNER_MARGIN}, .size = {120, 548}, .anchors = Anchors::Top})
                      ->object;
    auto badge = AddShape(column, "Badge", LookOf(TarvelComponent::Memory).face, Picture::ROUND,
                          {.at = {0, 214}, .size = Vec2(100)});
    ship->shipIcon = AddPicture(badge->object, "Icon", "./art/rocket_0.svg", {.size = Vec2(76)});
    // Traces and points are kept apart, so that `shieldUI` holds nothing but one child for each
    // shield point.
    auto traces = column->AddChild("Traces");
    ship->shieldUI = column->AddChild("Points");
    for (int i = 0; i < Game_Gemdrift_Ship::FULL_SHIELD; ++i) {
        // Goes downwards in steps of 80: 112, 32, -48 and so on. Trace and point share the place,
        // so the faint trace shows once its point is gone.
        const Placement place{.at = {0, 112 - 80 * i}, .size = {64, 72}};
        AddPicture(traces, "Trace", "./art/shield.svg", place)->color.a = 0.15f;
        AddPicture(ship->shieldUI, "Point", "./art/shield.svg", place);
    }
    // Sits at 112, the place of the topmost shield point.
    ship->warningUI = AddSign(column, "Warning", Sign::Warning, {.at = {0, 112}, .active = false})->object;
}

/// The points that pass the level, over the gems.
void AddGemCounter(Ref<Object> parent, Ref<Game_Gemdrift> game) {
    auto card =
        AddColumn(parent, "GemCounter", {.at = {-CORNER_MARGIN, -20}, .size = {348, 0}, .anchors = Anchors::TopRight},
                  {.spacing = 4, .stretch = true, .padding = {.left = 12, .top = 16, .right = 12, .bottom = 20}});
    // Left out of the column's layout, so it fills the card behind the texts instead of taking a
    // row of its own.
    LeaveOut(AddShape(card, "Ground", Palette::White, Measure::PANEL_RADIUS, Filling())->object);
    // Both texts are written by ShowGoal and ShowPickups, first in PrepareLevel and then whenever
    // the score or the counts change.
    game->goalText = AddValue(card, "Goal", "", TypeStyle::Strong.Sized(32).Spaced(1.3f).OneLine());
    game->pickupUI = AddValue(card, "Count", "", TypeStyle::Caption.Sized(32).Spaced(1.3f));
}

/// The caught gems fill it up to the badge, where the level is passed.
void AddGoalGlass(Ref<Object> parent, Ref<Game_Gemdrift> game) {
    constexpr Vec2 GLASS{76, 288};
    constexpr Vec2 PLACE{614, -176};
    auto column =
        AddShape(parent, "GoalColumn", Palette::White, 60, {.at = PLACE, .size = {120, 436}, .anchors = Anchors::Top})
            ->object;
    game->goalBadge = AddShape(column, "Goal", Palette::Line, Picture::ROUND, {.at = {0, 158}, .size = Vec2(100)});
    AddIcon(game->goalBadge->object, "Icon", "trophy", Palette::Ink);
    game->goalGlass = AddShape(column, "Glass", Palette::Mist, Picture::ROUND, {.at = {0, -52}, .size = GLASS})->object;
    game->goalGlass->Add<Clip>()->radius = GLASS.x / 2;
    // Tied to the bottom edge, so that it grows upwards when ShowGoal sets its height to a share
    // of the glass.
    game->caughtGems = game->goalGlass->AddChild("Caught", {.anchors = Anchors::BottomEdge});
    game->caughtGems->Add<Clip>();
    // The picture keeps the full size of the glass, and the clip above cuts it at the current
    // level. The gems are therefore uncovered from below and not stretched.
    AddPicture(game->caughtGems, "Gems", "./art/gems.svg", {.size = GLASS, .anchors = Anchors::Bottom});

    // Placed beside the glass column and not inside the glass, whose clip would hide a gem on its
    // way from the ship.
    game->flyingGem =
        parent->AddTemplate("FlyingGem", {.at = PLACE - Vec2(0, 180), .size = Vec2(72), .anchors = Anchors::Top});
    // PrepareLevel fills in both images and finds the second by the name "Shine", so that name
    // must stay.
    AddPicture(game->flyingGem, "Picture", "", Filling());
    AddPicture(game->flyingGem, "Shine", "", Filling());
    game->treasure = parent->AddChild("Treasure");
}

void AddSteeringButtons(Ref<Object> parent, Ref<Game_Gemdrift_Ship> ship) {
    const auto add = [&](const char* name, const char* icon, float x, Anchors corner) {
        auto button = AddBead(parent, name, icon, {.at = {x, CORNER_MARGIN}, .size = Vec2(200), .anchors = corner},
                              ButtonColors::Deck, ButtonLook::SILENT);
        button->object->Add<QuickTaps>();
        return button;
    };
    // Press and release both arrive here, and LeftButton takes the held state. FollowKeys calls
    // the same method for the arrow key.
    add("LeftButton", "back", CORNER_MARGIN, Anchors::BottomLeft)->pressChanged +=
        {ship, &Game_Gemdrift_Ship::LeftButton};
    add("RightButton", "next", -CORNER_MARGIN, Anchors::BottomRight)->pressChanged +=
        {ship, &Game_Gemdrift_Ship::RightButton};
}

}  // namespace

void BuildGemdriftScene(Ref<Object> scene) {
    // The check clamps each level's row before play. It keeps the asteroids of a row to two fewer
    // than the lanes, so with 4 lanes there are at most 2 and a way through remains.
    GameScene kit = AddGameScene(scene, {.gameID = 25,
                                         .folder = "games/attention/gemdrift",
                                         .ground = Color::Hex(0xF67FA3),
                                         .checkLevelRow = GemdriftRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Gemdrift>();
    // BeginTurn plays the sound of a turning field on this source.
    game->audiosource_bg = kit.game->Add<SoundSource>();

    AddCabin(kit, game);
    AddSpaceWindow(kit.playArea, game);
    auto controls = AddControls(kit.playArea, game);
    AddShieldColumn(controls, game->playerShip);
    AddGemCounter(controls, game);
    AddGoalGlass(controls, game);
    AddSteeringButtons(controls, game->playerShip);
    game->instruction = AddInstruction(kit.playArea, {.at = {0, 24}, .anchors = Anchors::Bottom});
    // Keeps the instruction no wider than the window it is shown in.
    game->instruction->widest = WINDOW;
    game->scoreText = AddFloatingPoints(kit.playArea);

    // In the middle it would hide the rocket.
    game->banner->band->at.y = 268;
    // An arrow that is held through the countdown steers from the start.
    game->banner->blockRaycast = false;

    AddHelpPage(kit, {{"./art/help_catch.svg", "GMDR_HelpCatch"},
                      {"./art/help_dodge.svg", "GMDR_HelpDodge"},
                      {"./art/help_turn.svg", "GMDR_HelpTurn"}});
}
