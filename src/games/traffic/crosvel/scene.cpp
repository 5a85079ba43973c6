#include "games/traffic/crosvel/scene.h"

#include "engine/canvas/picture.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game_scene.h"
#include "gameframework/traffic/small_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"
#include "shell/kit/kit.h"

void BuildCrosvelScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(
        scene, {.gameID = 27, .folder = "games/traffic/crosvel", .ground = Color::Hex(0x93BF45), .showsTimer = true});
    auto game = kit.AddGame<Game_Crosvel>();

    game->countryside = AddCountryside(kit.playArea, game);
    for (int number = 1; number <= 5; ++number)
        game->g_carPrefabList.push_back(AddCrosvelCar(game->countryside->cars, game, number));
    game->points = AddSmallPoints(kit.playArea);

    // Both keep to the corners, which no road reaches.
    game->instruction = AddInstruction(kit.playArea, {.at = {24, -24}, .anchors = Anchors::TopLeft});
    game->instruction->widest = 420;
    auto pill = AddShape(kit.playArea, "CarsCleared", Palette::White, Picture::ROUND,
                         {.at = {-24, -24}, .size = {420, Instruction::HEIGHT}, .anchors = Anchors::TopRight});
    game->g_carToClear =
        AddValue(pill->object, "Count", "", TypeStyle::Strong.OneLine(), Filling({.left = 16, .right = 16}));

    AddHelpPage(kit, {{"./art/help_green.svg", "Crosvel_HelpGreen"},
                      {"./art/help_red.svg", "Crosvel_HelpRed"},
                      {"./art/help_waiting.svg", "Crosvel_HelpWaiting"}});
}
