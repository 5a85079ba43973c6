/*
 * Puts the services that games rely on into a scene: the catalogue loader on its own object,
 * MainGame and EEGHandler together on one, and TrackingDataClass on another.
 */
#include "gameframework/game_services.h"

#include "gameframework/catalogue/main_data_loader_game_setting.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/progress/main_game.h"
#include "headband/eeg_handler.h"

void AddGameCatalogue(Ref<Object> scene) { scene->AddChild("GameCatalogue")->Add<MainDataLoader_GameSetting>(); }

void AddGameServices(Ref<Object> scene) {
    auto mainGame = scene->AddChild("MainGame");
    mainGame->Add<MainGame>();
    mainGame->Add<EEGHandler>();
    scene->AddChild("TrackingData")->Add<TrackingDataClass>();
}
