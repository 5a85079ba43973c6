/*
 * Puts the main scene together: the screen and services first, then the tabs and their pages, then
 * the guides and loading bars. Each step hands what it made to later ones, so the order of the
 * calls matters. At the end it connects the database's synchronising events to the parts that show
 * them, and tells the menu which panels are pop-ups.
 */
#include "app/scenes/main_scene.h"

#include "analytics/chart/bar_graph_panel.h"
#include "analytics/scene/progress_tab.h"
#include "app/scenes/settings_pages.h"
#include "gameframework/game_services.h"
#include "records/database_handler.h"
#include "server/account/page/user_handler.h"
#include "shell/guides/check_first_time.h"
#include "shell/guides/first_run_guides.h"
#include "shell/guides/walkthrough/walkthrough.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_panels.h"
#include "shell/menu/scene/games_tab.h"
#include "shell/menu/scene/pages.h"
#include "shell/menu/scene/tab_bar.h"
#include "shell/widgets/loading/loading_bar_instances.h"
#include "training/scene/training_hub.h"

void BuildMainScene(Ref<Object> scene) {
    // The menu reads the catalogue when it is created, and "MainGame" then reads the menu's lists.
    AddGameCatalogue(scene);
    AppScreen screen = AddScreen(scene, {.folder = "shell/menu"});
    AddGameServices(scene);

    TabBar tabs = AddTabBar(screen.content);
    AddGamesTab(scene, screen, tabs);
    AddProgressTab(tabs, screen);
    AddTrainingHub(scene, screen, tabs);
    AddAboutPage(tabs.about, tabs.menu);
    auto settings = AddSettingsPages(tabs.settings, screen);
    // Needs the control that `AddSettingsPages` returns, so the settings have to be filled before
    // this.
    AddUserButton(tabs.games->FindBelow("GameCategoryPanel"), tabs.menu, settings);
    AddWalkthrough(screen.content, tabs.menu);
    const Ref<loadingBarInstances> loadingBars = AddLoadingBars(screen.content);
    AddFirstRunGuides(scene, screen, loadingBars);
    DatabaseHandler::synchronising += {loadingBars, &loadingBarInstances::ShowProgress};
    DatabaseHandler::synchronised += {loadingBars, &loadingBarInstances::End};
    // `GetBelow` searches what has been built so far, so these two lines must come after the calls
    // that add the components.
    DatabaseHandler::synchronised += {scene->GetBelow<BarGraphPanel>(), &BarGraphPanel::ShowNewRecords};
    DatabaseHandler::synchronised += {scene->GetBelow<CheckFirstTime>(), &CheckFirstTime::GreetAfterSynchronising};

    // Comes last so that it meets whatever the calls above have put into the two holders. A pop-up
    // added to them later would be missing from the menu's list.
    for (const auto& holder : {screen.overlay, screen.canvas->Find("PopUps")}) {
        for (const auto& child : holder->Children()) {
            // What is there from the beginning only carries components.
            if (!child->IsActive()) tabs.menu->popupPanels.push_back(child);
        }
    }
}
