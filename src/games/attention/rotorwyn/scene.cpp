/*
 * Builds the play scene and hands the game script the objects it works with. BuildRotorwynScene
 * starts from the shared game frame, adds a hidden flight area with the rescue world, the displays
 * and the controls, and ends with the tutorial. Kits and birds are made here as templates that are
 * set aside, and the script reaches them through kitObj and birdObj. Presses, releases and a kit's
 * contacts are bound here to script methods, so a renamed or retyped handler has to be changed
 * here too.
 */
#include "games/attention/rotorwyn/scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/input/quick_taps.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world_view.h"
#include "gameframework/attention/attention_meter.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/tutorial/game_rotorwyns_tutorial.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_bird.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_sky.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "shell/kit/kit.h"

namespace {

constexpr float RESCUE_ZOOM = 26;
// Shared by the count, the prompt to return and the sign on the rock, so a longer translation in
// one of them means resizing the three together.
constexpr Vec2 PILL{372, 80};
constexpr const char* KIT_IMAGE = "./art/kit.svg";

// Game_Rotorwyns_Kit gets the Body and the BodyShape from its own object, so both have to stay on
// the object that carries the script.
Ref<Object> AddKitTemplate(Ref<Object> world, Ref<Game_Rotorwyns> game) {
    // Wider than its picture, so that it lies on all that is shown of a pad.
    auto shape = AddTrigger(world, "FirstaidKit", {.size = {3.6f, 1.75f}});
    // The trigger reaches (3.6 - 2) / 2 = 0.8 past the picture at either side.
    AddShape(shape->object, "Picture", Color::White, 0, {.size = {2, 1.75f}})->image = KIT_IMAGE;
    shape->object->Add<OpacityGroup>();
    shape->object->Add<Body>();
    auto kit = shape->object->Add<Game_Rotorwyns_Kit>();
    kit->mainScript = game;
    shape->contacts.began += {kit, &Game_Rotorwyns_Kit::Touch};
    kit->object->SetAside();
    return kit->object;
}

// Hangs from the flight area and not from the view's world, so its size, place and speed are in
// the units of the canvas and it does not slide along with the land.
Ref<Object> AddBirdTemplate(Ref<Object> parent, Ref<Game_Rotorwyns> game) {
    auto bird = AddShape(parent, "FlockBird", Color::White, 0, {.size = {72, 56}});
    bird->image = "./art/bird.svg";
    bird->object->Add<Game_Rotorwyns_Bird>()->mainScript = game;
    bird->object->SetAside();
    return bird->object;
}

void AddRescueWorld(Ref<Object> parent, Ref<Game_Rotorwyns> game) {
    // The point of view lies above the middle, which lifts the ground clear of the screen's edge.
    auto view = AddWorldView(parent, "View", RESCUE_ZOOM, {.anchors = Anchors::Fill, .pivot = Vec2(0.5f, 0.68f)});
    // The sky has to come first, because what is added to the world later is drawn in front of it.
    game->sky = AddRescueSky(view);
    game->land = AddRescueLand(view->world, game);
    game->kitObj = AddKitTemplate(view->world->AddChild("Kits"), game);
    // The sky needs the helicopter too, since the clouds drift by the way it faces. The assignment
    // goes through game->sky, which must therefore be set by now.
    game->helicopter = game->sky->helicopter = AddHelicopter(view, game);
    game->birdObj = AddBirdTemplate(parent->AddChild("Birds", Filling()), game);
}

// Overwrites whatever size the placement brings with PILL, so callers give the position and the
// anchors alone.
Ref<Object> AddPlate(Ref<Object> parent, std::string name, Placement placement) {
    placement.size = PILL;
    auto plate = AddShape(parent, std::move(name), Palette::White, Picture::ROUND, placement)->object;
    AddShape(plate, "Rim", Palette::Deep, Picture::ROUND, Filling())->stroke = Measure::HAIRLINE;
    return plate;
}

// The group sits on the pill itself, so plate, rim and text fade as one. The prompt starts active
// but invisible, and is shown by raising the returned alpha.
Ref<OpacityGroup> AddPrompt(Ref<Object> pill, std::string key, Color ink) {
    AddText(pill, "Text", std::move(key), TypeStyle::Strong.In(ink).OneLine(), Filling({.left = 20, .right = 20}));
    auto group = pill->Add<OpacityGroup>();
    group->alpha = 0;
    return group;
}

/// Below the HUD: the count, what is asked, and the attention.
void AddFlightDisplays(Ref<Object> parent, Ref<Game_Rotorwyns> game) {
    auto count = AddPlate(parent, "Count", {.at = {24, -24}, .anchors = Anchors::TopLeft});
    game->passengerTxt = AddValue(count, "Text", "", TypeStyle::Strong.OneLine(), Filling({.left = 20, .right = 20}));
    game->EEG_attentionList = AddAttentionMeter(parent, {.at = {-24, -24}, .anchors = Anchors::TopRight})->graph;
    game->instruction = AddInstruction(parent);
    game->instruction->widest = 620;
    // The count above starts 24 down and is 80 high, so it ends at 104, and 116 leaves a gap of
    // 12.
    game->g_returnToBase = AddPrompt(AddPlate(parent, "ReturnToBase", {.at = {24, -116}, .anchors = Anchors::TopLeft}),
                                     "RW_ReturnToBase", Palette::Ink);
    // A sign on the rock that the helicopter has met, on whichever side that is.
    auto sign = AddShape(parent, "WrongWay", Palette::Wrong, Picture::ROUND,
                         {.at = {330, -380}, .size = PILL, .anchors = Anchors::Top});
    game->g_wrongWay = AddPrompt(sign->object, "RW_WrongWay", Palette::White);
}

void AddFlightControls(Ref<Object> parent, Ref<Game_Rotorwyns> game) {
    // Steering lasts as long as a button is held, so press and release are bound separately. The
    // release handler is shared and is told by its bound argument which side was let go.
    const auto addSteering = [&](const char* name, const char* icon, float x, bool left) {
        auto button = AddBead(parent, name, icon, {.at = {x, 24}, .size = {176, 176}, .anchors = Anchors::BottomLeft},
                              ButtonColors::White, ButtonLook::SILENT);
        auto area = button->object->Add<TouchArea>();
        area->pressed += {game, left ? &Game_Rotorwyns::LeftButtonPress : &Game_Rotorwyns::RightButtonPress};
        area->released += {game, &Game_Rotorwyns::ReleaseButton, left};
        button->object->Add<QuickTaps>();
    };
    addSteering("LeftButton", "back", 32, true);
    addSteering("RightButton", "next", 232, false);

    // The drop button and the icons of the kits share this parent, so kitObjects can show or hide
    // them together.
    game->kitObjects = parent->AddChild("KitControls", {.at = {-32, 24}, .anchors = Anchors::BottomRight});
    auto drop = AddBead(game->kitObjects, "KitButton", "", {.size = {176, 176}, .pivot = Vec2(1, 0)}, ButtonColors::Sun,
                        ButtonLook::SILENT);
    drop->object->Add<TouchArea>()->pressed += {game, &Game_Rotorwyns::SpawnKit};
    auto face = drop->Get<ButtonLook>()->face->object;
    AddShape(face, "Kit", Color::White, 0, {.at = {0, 24}, .size = {88, 77}})->image = KIT_IMAGE;
    AddIcon(face, "Down", "down", Palette::Ink, {.at = {0, -46}});
    // The first entry of kitList is nearest to the button, and each further one lies 64 more to
    // the left: -228, -292 and so on.
    for (float x = -228; Ref<Object>& kit : game->kitList) {
        auto icon = AddShape(game->kitObjects, "KitLeft", Color::White, 0, {.at = {x, 28}, .size = {56, 49}});
        icon->image = KIT_IMAGE;
        kit = icon->object;
        x -= 64;
    }
}

}  // namespace

void BuildRotorwynScene(Ref<Object> scene) {
    // The ranges of a level's values are kept by RotorwynRow::Check and not here. It raises KITS
    // to at least PASSENGERS, and the least number of TILES grows with the passengers: for one it
    // is 11.6, rounded up to 12.
    GameScene kit = AddGameScene(scene, {.gameID = 21,
                                         .folder = "games/attention/rotorwyn",
                                         .ownName = "Rotorwyn",
                                         .ground = Color::Hex(0x62D9C7),
                                         .checkLevelRow = RotorwynRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_Rotorwyns>();
    // An arrow that is held through the countdown steers from the start.
    kit.banner->blockRaycast = false;
    game->audioSource_moving = kit.game->Add<SoundSource>();

    game->flight = kit.playArea->AddChild("Flight", Filling());
    // The world, the displays and the controls are added beneath Flight, so they stay out of sight
    // until it is shown.
    game->flight->Hide();
    AddRescueWorld(game->flight, game);
    auto controls = AddControls(game->flight, game);
    AddFlightDisplays(controls, game);
    AddFlightControls(controls, game);
    game->scoreTxt = AddFloatingPoints(game->flight);

    // The tutorial is given its stage and nothing of the game, and draws its own land and
    // helicopters. A change to the flight above does not show up in it.
    AddRotorwynTutorial(AddTutorialStage(kit));
}
