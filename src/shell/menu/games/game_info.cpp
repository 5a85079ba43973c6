/*
 * Reads the game catalogue into parallel lists and fills the panel from them. `UpdateInfo` takes
 * an id, stores the index in `currId` and sets the texts, picture, scene and component marks;
 * `WhenShown` repeats it for the stored game.
 */
#include "shell/menu/games/game_info.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/scenes.h"
#include "gameframework/catalogue/game_catalogue.h"
#include "gameframework/progress/main_game.h"
#include "shell/localization/localized.h"
#include "shell/navigation/load_level.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"

namespace {

/// The index of the game that has another picture in the Indian edition.
constexpr int REGIONAL_GAME = 4;

}  // namespace

void GameInfo::WhenCreated() {
    if (!instance) instance = this;
    ReadGames();
    // Needs the filled list, as `at` throws for an index that isn't there.
    if (Edition::IsIndian()) gameImages.at(REGIONAL_GAME) = IndianVersion::instance->GetGameIcon();
}

void GameInfo::ReadGames() {
    for (const GameCatalogue::Game& game : GameCatalogue::Games()) {
        gameScenes.push_back(game.scene);
        gameImages.push_back(game.folder + "/card.svg");
        gameColorCodes.push_back(game.ground);
    }
    gameComponentFlags = MainGame::gameType;
    // Gives every game an entry: those beyond the end of `gameType` get 0 and show only dots.
    gameComponentFlags.resize(gameImages.size());
}

void GameInfo::WhenShown() {
    if (currId >= 0) UpdateInfo(currId + 1);
}

void GameInfo::UpdateInfo(int gameId) {
    currId = gameId - 1;
    if (gameTitle) gameTitle->text = GetGameTitle(gameId);
    if (gameDesc) gameDesc->text = Localized(DescriptionKey(gameId));
    if (gameImage) gameImage->image = GetGameIcon(currId);
    buttonLoader->level = gameScenes.at(currId);

    for (size_t component = 0; component < gameComponentDisplay.size(); ++component) {
        // The shift binds tighter than `&`. Flags of 5, binary 101, mark components 0 and 2 as
        // trained and 1 as not.
        bool trained = gameComponentFlags.at(currId) >> component & 1;
        gameComponentDisplay[component]->Find("Skill")->SetActive(trained);
        gameComponentDisplay[component]->Find("Dot")->SetActive(!trained);
    }
}

// Call it only after `UpdateInfo`: with `currId` still at −1, `at` throws.
bool GameInfo::IsPlayable() const { return Scenes::Exists(gameScenes.at(currId)); }

std::string GameInfo::GetGameTitle(int gameID) const { return Localized(TitleKey(gameID)); }
