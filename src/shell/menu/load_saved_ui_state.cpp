/*
 * Carries the state of the games tab across a change of scene. `SavedLastState` writes it to
 * static fields, and `WhenSceneLoaded` decides whether the scene just loaded is one to restore.
 * `LoadLastState` then replays the choice of category through the menu's own click handling,
 * spread over several frames, and clears the saved values so that they are used once. The kept
 * instance works on references that the new scene's copy hands it before destroying itself.
 */
#include "shell/menu/load_saved_ui_state.h"

#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/scenes.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/games/view_button_alignment.h"
#include "shell/menu/menu_button_manager.h"
#include "shell/widgets/loading/analytics_loading_bar.h"
#include "shell/widgets/loading/loading_bar_instances.h"
#include "training/training.h"

namespace {

/// By then the beads show which of them is chosen.
constexpr float BEAD_SECONDS = 0.15f;

}  // namespace

void LoadSavedUIState::WhenCreated() {
    // The kept instance still refers to the objects of the scene before, so the references are
    // handed over before this copy goes.
    if (instance) {
        ReinitInstance();
        return object->Destroy();
    }
    instance = this;
    object->KeepAcrossScenes();
}

void LoadSavedUIState::ReinitInstance() {
    instance->LoadBlocker = LoadBlocker;
    instance->GamePanelManager = GamePanelManager;
    instance->MenuButtonManager = MenuButtonManager;
    instance->InfiniteScroll = InfiniteScroll;
    instance->SetImageColorButton_Game = SetImageColorButton_Game;
    instance->DynamicButtonAlignment = DynamicButtonAlignment;
    instance->ViewButtonAlignment = ViewButtonAlignment;
    instance->GameMorePanel_DisplayButtonHolder = GameMorePanel_DisplayButtonHolder;
}

void LoadSavedUIState::SavedLastState() {
    if (!GamePanelManager || !GamePanelManager->object->IsActive()) return;
    // Must come before the loop below, which reads the list that it fills.
    InitObjects();
    // A middle button that is no category gives −1, which `WhenSceneLoaded` takes as nothing
    // saved.
    iMenuButtonSelected = MenuButtonManager->GetButtonIndexByObject(GamePanelManager->CurrentMiddleButton);
    iInfinitScrollMiddleIndex = InfiniteScroll->i_CurrentIndex;
    iGMPDisplayButtonHolder_YPos = GameMorePanel_DisplayButtonHolder->at.y;
    for (int view = 0; view < std::ssize(tmp_ArrOverviewPanel); ++view) {
        if (tmp_ArrOverviewPanel[view]->IsActive()) iActivePanelIndex = view;
    }
}

void LoadSavedUIState::InitObjects() {
    // The order has to match `CATEGORY_VIEW`, `CAROUSEL_VIEW` and `GRID_VIEW` (0, 1, 2), since a
    // panel's position here is saved as its view.
    tmp_ArrOverviewPanel = {MenuButtonManager->GameCategoryPanel, MenuButtonManager->GameLessPanel,
                            MenuButtonManager->GameMorePanel};
}

// The grid's scroll position can stay: it is read only for a saved grid view, and saving writes it
// anew.
void LoadSavedUIState::Reset() { iActivePanelIndex = iInfinitScrollMiddleIndex = iMenuButtonSelected = -1; }

void LoadSavedUIState::WhenSceneLoaded() {
    StopAllRoutines();
    // Reading the flag also clears it, so one load is skipped and the next behaves as usual.
    if (std::exchange(LoginScenePrevious, false)) return;
    if (Scenes::CurrentName() == MainSceneLevelName && !Training::IsRunning() && iMenuButtonSelected >= 0) {
        StartRoutine(LoadLastState());
    } else {
        StartRoutine(loadGameTabText());
    }
}

Routine LoadSavedUIState::loadGameTabText() {
    co_await Seconds(0.1f);
    if (auto bars = Scenes::Find<loadingBarInstances>()) bars->checkSyncLoadingBar->setActiveMisc(false, 0);
}

Routine LoadSavedUIState::LoadLastState() {
    MenuButtonManager->LoadLastPanel();
    // Above the grid, where they don't swing into their row, the categories are seen only once they stand in it.
    if (iActivePanelIndex == ::MenuButtonManager::GRID_VIEW) DynamicButtonAlignment->Get<OpacityGroup>()->alpha = 0;
    Color ownColor;
    if (LoadBlocker) {
        // The blocker's own colour is kept for the end, where it is put back after hiding.
        ownColor = std::exchange(LoadBlocker->color, Color::Black.WithAlpha(0.1f));
        LoadBlocker->object->Show();
    }
    co_await NextFrame();
    if (iMenuButtonSelected >= 0) MenuButtonManager->ShowOnly(iActivePanelIndex);
    co_await NextFrame();

    if (iActivePanelIndex == ::MenuButtonManager::CAROUSEL_VIEW) {
        RestoreCarousel();
    } else if (iActivePanelIndex == ::MenuButtonManager::GRID_VIEW) {
        RestoreGrid();
        // The grid has its height once it has been laid out.
        co_await NextFrame();
        GameMorePanel_DisplayButtonHolder->at.y = iGMPDisplayButtonHolder_YPos;
    }
    // Not earlier: the branches above and the methods they call still read the saved values.
    Reset();

    co_await Seconds(BEAD_SECONDS);
    DynamicButtonAlignment->Get<OpacityGroup>()->alpha = 1;
    // With the wait before it this makes one second (0.15 + 0.85) during which the blocker stays
    // up.
    co_await Seconds(1 - BEAD_SECONDS);
    if (LoadBlocker) {
        LoadBlocker->object->Hide();
        LoadBlocker->color = ownColor;
    }
}

void LoadSavedUIState::ChooseSavedCategory() {
    // What this does depends on the manager's current view, so that has to be right beforehand.
    MenuButtonManager->OnClickCheck(iMenuButtonSelected);
    SetImageColorButton_Game->SetButton(iMenuButtonSelected);
}

void LoadSavedUIState::RestoreCarousel() {
    // A new manager starts in the category view, so this click takes the way from the arc to the
    // carousel. It also refills the carousel, which is why the saved card is centred afterwards.
    ChooseSavedCategory();
    InfiniteScroll->MoveToCenter(iInfinitScrollMiddleIndex);
    InfiniteScroll->OnUpdate();
}

void LoadSavedUIState::RestoreGrid() {
    // Without this the click below would be handled as one on the arc and open the carousel.
    MenuButtonManager->SetCurrentDisplayedGamePanelIndex(::MenuButtonManager::GRID_VIEW);
    ::GamePanelManager::ShowAtOnce(MenuButtonManager->GameMorePanel);
    ChooseSavedCategory();
    DynamicButtonAlignment->JumpToRow();
    ViewButtonAlignment->ShowAtOnce();
}
