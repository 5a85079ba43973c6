/*
 * Builds the whole scene in one pass: the game and its jam sound, the view of the town with its
 * layouts and road users, then the strip of controls and the help page. The parts reach each other
 * through the references that are set on the game here, so the order of the steps matters.
 */
#include "games/traffic/vrkn/scene.h"

#include <fmt/format.h>

#include "engine/canvas/label.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world_view.h"
#include "gameframework/game_scene.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/traffic/small_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/traffic/vrkn/crossing_strip.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_layout.h"
#include "games/traffic/vrkn/vrkn_row.h"

namespace {

// Fills the game's lists of templates, from which the order of the loops can be read back: in
// carPrefabs the indices 0 to 3 are small cars, and 4 and 5 are lorries.
void AddRoadUsers(Ref<Object> world, Ref<Game_VRKN> game) {
    using enum Game_VRKZ_Car::CARTYPE;
    for (int i = 1; i <= 4; ++i)
        game->carPrefabs.push_back(AddTownCar(world, fmt::format("gameframework/traffic/art/car_{}.svg", i), SMALL));
    // The type decides more than the picture: BIG also gives another size and another horn.
    for (int i = 1; i <= 2; ++i)
        game->carPrefabs.push_back(AddTownCar(world, fmt::format("./art/lorry_{}.svg", i), BIG));
    for (int i = 1; i <= 6; ++i)
        game->pedestrianPrefabs.push_back(AddTownPerson(world, fmt::format("./art/person_{}.svg", i)));
}

}  // namespace

void BuildVrknScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 3,
                                         .folder = "games/traffic/vrkn",
                                         .ground = Color::Hex(0xA4D2EE),
                                         .checkLevelRow = VrknRow::Check,
                                         .showsRound = false});
    auto game = kit.AddGame<Game_VRKN>();
    // One looping source for the whole town, apart from the source that each car has for its horn.
    game->trafficJamAudioSource = kit.game->Add<SoundSource>();
    game->trafficJamAudioSource->clip = "./sounds/jam.wav";
    game->trafficJamAudioSource->loop = true;

    auto town = AddWorldView(kit.playArea, "Town", TownMeasures::ZOOM, Filling({.bottom = CrossingStrip::HEIGHT}));
    // Cars and lights read roadManager->startRoad without a null test, so it has to be set before
    // any of them is added.
    game->roadManager = town->object->Add<Game_VRKZ_RoadSetup>();
    // The plain backdrop is the town's pavement.
    kit.playArea->Parent()->Find("Backdrop")->Find("Circle")->Hide();
    // All the layouts are built up front, and each is given the game that its lights refer to.
    for (const LayoutPlan& plan : LayoutPlan::All()) AddTownLayout(town->world, town->object, game, plan);
    AddRoadUsers(town->world, game);

    game->scoreFeedbackPool = AddSmallPoints(town->object);
    game->strip = AddCrossingStrip(AddControls(kit.playArea, game));
    // In the middle the banner would hide the first towns' lights.
    game->banner->band->at.y = -188;

    AddHelpPage(kit, {{"./art/help_junction.svg", "VRKN_HelpJunction"},
                      {"./art/help_crossing.svg", "VRKN_HelpCrossing"},
                      {"./art/help_waiting.svg", "VRKN_HelpWaiting"}});
}
