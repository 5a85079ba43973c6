/*
 * Builds the game's screen from kit parts and wires it up. The game component comes first, because
 * the town view, the pump, the side column and the legends are stored in its fields as they are
 * made, and taps on junctions and on the reset button go straight to its handlers. Parts that a
 * level does not need at once start inactive or at zero opacity. The tutorial comes last, on a
 * stage of its own.
 */
#include "games/spatial/cabrivo/scene.h"

#include <fmt/core.h>

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/drift_across.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/spatial/cabrivo/cabrivo_row.h"
#include "games/spatial/cabrivo/game_cabrivo.h"
#include "games/spatial/cabrivo/tutorial/game_cabrivo_tutorial.h"
#include "games/spatial/cabrivo/view/fuel_pump.h"
#include "games/spatial/cabrivo/view/taxi_seats.h"
#include "games/spatial/cabrivo/view/town_view.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

// The board is 1472 wide, so half of it is 736. The town reaches 420 from the centre and a side
// column spans 444 to 716, which leaves gaps of 24 and 20. If one of these changes, the others
// have to follow.
constexpr float TOWN_SIZE = 840;
constexpr float SIDE_WIDTH = 272;
constexpr float SIDE_X = 580;
/// At most, in one town.
constexpr int PASSENGERS = 5;
/// At most, for the points that pass a level.
constexpr int TOWNS = 5;

/// Hidden until it has something to explain.
Ref<Object> AddLegendCard(Ref<Object> board, std::string name, Vec2 at, float height) {
    auto card = AddShape(board, std::move(name), Palette::White, Measure::INNER_RADIUS,
                         {.at = at, .size = {SIDE_WIDTH, height}, .active = false})
                    ->object;
    AddEntrance(card, 0.3f);
    return card;
}

Ref<Object> AddOneWayLegend(Ref<Object> board) {
    auto card = AddLegendCard(board, "OneWayLegend", {SIDE_X, -238}, 156);
    AddShape(card, "Road", Color::White, 0, {.at = {0, 28}, .size = {176, 56}})->image = "./art/one_way.svg";
    AddText(card, "Text", "Cabrivo_OneWay", TypeStyle::Caption.OneLine(), {.at = {0, -38}, .size = {256, 56}});
    return card;
}

/// Below the pump: what a fuel spot gives and what a jam takes.
Ref<Object> AddFuelLegend(Ref<Object> board) {
    auto card = AddLegendCard(board, "FuelLegend", {-SIDE_X, -400}, 112);
    // `x` is the middle of an entry: at −64 the sign sits at −92 and its number at −36. The format
    // prints the sign of positive numbers too, so the card reads +2 and -1.
    const auto addEntry = [&](float x, const char* image, int fuel) {
        AddShape(card, "Sign", Color::White, 0, {.at = {x - 28, 0}, .size = {60, 60}})->image = image;
        AddValue(card, "Fuel", fmt::format("{:+}", fuel), TypeStyle::Strong, {.at = {x + 28, 0}});
    };
    addEntry(-64, "./art/fuel.svg", Town::FUEL_BONUS);
    addEntry(68, "./art/jam.svg", -Town::JAM_PENALTY);
    return card;
}

/// At the right of the town: the points that pass the level, how it ends, and the button that begins a ride anew.
void AddSideColumn(Ref<Object> board, Ref<Game_Cabrivo> game) {
    // The column is stacked by hand: goal 168 to 364, how it ends −136 to 144, one-way legend −316
    // to −160, button −456 to −344. A taller card needs the others moved.
    auto goal = AddShape(board, "Goal", Palette::White, Measure::INNER_RADIUS,
                         {.at = {SIDE_X, 266}, .size = {SIDE_WIDTH, 196}});
    // All pins are made on the same spot, since the number that a level asks for is not known
    // here.
    for (int i = 0; i < TOWNS; ++i) {
        auto pin = AddShape(goal->object, "Pin", Color::White, 0, {.at = {0, 52}, .size = {56, 56}});
        pin->image = "./art/pin.svg";
        game->goalPins.push_back(pin);
    }
    game->goalText = AddValue(goal->object, "Text", "", TypeStyle::Strong.Spaced(1.25f),
                              Filling({.left = 12, .top = 76, .right = 12, .bottom = 8}));

    game->ingameInstruction = AddLegendCard(board, "HowItEnds", {SIDE_X, 4}, 280);
    game->howItEnds = AddText(game->ingameInstruction, "Text", "Cabrivo_HowItEnds", TypeStyle::Caption.Spaced(1.25f),
                              Filling(Margins::All(16)));

    auto reset = AddButton(board, "ResetButton", "Cabrivo_Reset",
                           {.at = {SIDE_X, -400}, .size = {SIDE_WIDTH, 112}, .active = false},
                           {.colors = ButtonColors::Deck, .icon = "restart", .fontSize = 34});
    reset->clicked += {game, &Game_Cabrivo::OnResetClick};
    AddEntrance(reset->object, 0.2f);
    game->ResetButton = reset->object;
}

/// They cross the scenery behind the board.
void AddClouds(Ref<Object> scenery) {
    constexpr float WAY = 2700;
    constexpr float SECONDS = 90;
    for (int i = 0; i < 3; ++i) {
        // The heights 330, 10 and −310 and the offsets 0.2, 0.45 and 0.7 keep the three clouds
        // from drifting side by side.
        auto cloud = AddPicture(scenery, "Cloud", "./art/cloud.svg",
                                {.at = {-WAY / 2, 330 - 320 * static_cast<float>(i)}, .size = {240, 100}});
        cloud->takesTouches = false;
        cloud->color.a = 0.6f;
        DriftAcross(cloud->object, WAY, SECONDS, 0.2f + 0.25f * static_cast<float>(i));
    }
}

}  // namespace

void BuildCabrivoScene(Ref<Object> scene) {
    // The check matters to the dealing of towns: `TaxiStage::Deal` reads its row without testing
    // the values.
    GameScene kit = AddGameScene(scene, {.gameID = 10,
                                         .folder = "games/spatial/cabrivo",
                                         .ownName = "Cabrivo",
                                         .ground = Color::Hex(0x62D9C7),
                                         .checkLevelRow = CabrivoRow::Check});
    auto game = kit.AddGame<Game_Cabrivo>();

    AddClouds(AddScenery(kit)->object);
    auto board = AddBoard(kit, {1472, 960});
    game->view = AddTownView(board, {.at = {0, -48}, .size = Vec2(TOWN_SIZE)}, 36, PASSENGERS);
    // Transparent from the start, so no town is seen until the group's alpha is raised.
    game->view->object->Add<OpacityGroup>()->alpha = 0;
    game->view->clicked += {game, &Game_Cabrivo::OnJunctionClick};
    // The seats and the town view share one limit; raise it for both or neither.
    game->view->seats = AddTaxiSeats(board, {.at = {-SIDE_X, 274}}, PASSENGERS);
    game->pump = AddFuelPump(board, {.at = {-SIDE_X, -76}});
    AddSideColumn(board, game);
    game->oneWayLegend = AddOneWayLegend(board);
    game->fuelLegend = AddFuelLegend(board);
    game->instruction = AddInstruction(kit.playArea, {.at = {0, -14}, .anchors = Anchors::Top});
    game->points = AddFloatingPoints(board);

    AddCabrivoTutorial(AddTutorialStage(kit));
}
