/*
 * Copies the table of games into the lists of `MainGame` when the component is shown. The lists
 * run in parallel, so one index means the same game in each.
 */
#include "gameframework/catalogue/main_data_loader_game_setting.h"

#include "gameframework/catalogue/game_catalogue.h"
#include "gameframework/progress/main_game.h"

namespace {

constexpr float SCORE_POWER = 0.5f;

// Bit n is set if the game trains component n; the place itself is dropped. Places of 2, 0, 1 give
// 1 + 4 = 5.
int ComponentMask(const GameCatalogue::Game& game) {
    int mask = 0;
    for (size_t component = 0; component < game.places.size(); ++component)
        mask |= (game.places[component] > 0) << component;
    return mask;
}

}  // namespace

void MainDataLoader_GameSetting::WhenShown() {
    // The lists are only appended to, so a second showing would enter the games twice.
    if (!MainGame::gameID.empty()) return;
    for (const GameCatalogue::Game& game : GameCatalogue::Games()) {
        MainGame::gameID.push_back(game.id);
        MainGame::scorePower.push_back(SCORE_POWER);
        MainGame::gameCode.push_back(game.code);
        MainGame::gameScreen.push_back(game.scene);
        MainGame::gameType.push_back(ComponentMask(game));
        MainGame::isEEGGame.push_back(game.needsHeadband);
        MainGame::graphType.push_back(game.graph);
    }
}
