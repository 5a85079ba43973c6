/*
 * Builds the game's scene from the outside in: the common frame, the game component, the
 * countryside with its cars, then the displays and the help. The order matters, because the car
 * templates are put under the countryside's cars and take the game as an argument, so both must
 * exist by then. What the game has to reach later is stored in its fields as it is made.
 */
#include "games/traffic/crosvel/scene.h"

#include "engine/canvas/picture.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/hud/headband_switch.h"
#include "gameframework/traffic/small_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"
#include "shell/kit/kit.h"

namespace {

/// The count, and under it a place for each car that must pass a light.
void AddCarsCleared(Ref<Object> parent, Ref<Game_Crosvel> game) {
    constexpr Vec2 CAR{80, 48};
    constexpr float PITCH = 100;
    auto card = AddShape(parent, "CarsCleared", Palette::White, Instruction::HEIGHT / 2,
                         {.at = {-24, -24}, .size = {384, 184}, .anchors = Anchors::TopRight})
                    ->object;
    game->countCard = card;
    game->g_carToClear = AddValue(card, "Count", "", TypeStyle::Strong.OneLine(),
                                  {.at = {0, -6}, .size = {-32, 66}, .anchors = Anchors::TopEdge});
    AddText(card, "LightCars", "Crosvel_LightCars", TypeStyle::Caption.OneLine(),
            {.at = {0, -66}, .size = {-32, 44}, .anchors = Anchors::TopEdge});
    for (int i = 0; i < Game_Crosvel::LIGHT_CARS; ++i) {
        // With i - 1 the first three places lie at -100, 0 and 100, so the row is centred for
        // exactly three cars; another LIGHT_CARS needs another offset.
        const Placement place{.at = {PITCH * static_cast<float>(i - 1), 16}, .size = CAR, .anchors = Anchors::Bottom};
        auto missing = AddPicture(card, "MissingCar", "./art/missing_car.svg", place);
        // It starts inactive and without an image, so at first only the picture of the missing car
        // is seen. As its child it lies exactly over it, at the same size.
        game->lightCars[i] = AddPicture(missing->object, "LightCar", "", {.size = CAR, .active = false});
        // On its way it may pass over a light.
        game->lightCars[i]->takesTouches = false;
    }
}

}  // namespace

void BuildCrosvelScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(
        scene, {.gameID = 27, .folder = "games/traffic/crosvel", .ground = Color::Hex(0x93BF45), .showsTimer = true});
    auto game = kit.AddGame<Game_Crosvel>();
    kit.hud.group->Get<HeadbandSwitch>()->hasStream = false;

    game->countryside = AddCountryside(kit.playArea, game);
    // The templates are numbered from 1 but listed in the order they are made, so number 3 is the
    // third entry, at index 2.
    for (int number = 1; number <= 5; ++number)
        game->g_carPrefabList.push_back(AddCrosvelCar(game->countryside->cars, game, number));
    game->points = AddSmallPoints(kit.playArea);
    game->earnedPoints = AddSmallPoints(kit.playArea, 0.78f);

    // Both keep to the corners, which no road reaches.
    game->instruction = AddInstruction(kit.playArea, {.at = {24, -24}, .anchors = Anchors::TopLeft});
    game->instruction->widest = 420;
    AddCarsCleared(AddControls(kit.playArea, game), game);

    AddHelpPage(kit, {{"./art/help_green.svg", "Crosvel_HelpGreen"},
                      {"./art/help_red.svg", "Crosvel_HelpRed"},
                      {"./art/help_waiting.svg", "Crosvel_HelpWaiting"}});
}
