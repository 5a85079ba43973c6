#include "shell/menu/games/game_info.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/scenes.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "gameframework/progress/main_game.h"
#include "shell/localization/localized.h"
#include "shell/navigation/load_level.h"
#include "shell/regional/edition.h"
#include "shell/regional/indian_version.h"
#include "shell/tables/csv.h"

namespace {

constexpr const char* GAMES_TABLE = "shell/menu/games.csv";
enum Column { ID, SCENE, FOLDER, GROUND };

/// The index of the game that has another picture in the Indian edition.
constexpr int REGIONAL_GAME = 4;

}  // namespace

void GameInfo::WhenCreated() {
    if (!instance) instance = this;
    ReadGames();
    if (Edition::IsIndian()) gameImages.at(REGIONAL_GAME) = IndianVersion::instance->GetGameIcon();
}

void GameInfo::ReadGames() {
    std::vector<std::string> lines = Strings::Lines(Resources::ReadText(GAMES_TABLE).value_or(""));
    for (size_t i = 1; i < lines.size(); ++i) {
        Csv::Row row = Csv::Cells(lines[i]);
        gameScenes.push_back(row.at(SCENE));
        gameImages.push_back(row.at(FOLDER) + "/card.svg");
        gameColorCodes.push_back(Color::Hex(static_cast<uint32_t>(std::stoul(row.at(GROUND).substr(1), nullptr, 16))));
    }
    gameComponentFlags = MainGame::gameType;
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
        bool trained = gameComponentFlags.at(currId) >> component & 1;
        gameComponentDisplay[component]->Find("Skill")->SetActive(trained);
        gameComponentDisplay[component]->Find("Dot")->SetActive(!trained);
    }
}

bool GameInfo::IsPlayable() const { return Scenes::Exists(gameScenes.at(currId)); }

std::string GameInfo::GetGameTitle(int gameID) const { return Localized(TitleKey(gameID)); }
