/*
 * Turns a tap on a category into what the view on show needs, and keeps panels, logo and tap locks
 * in step with it. `OnClickCheck` is the centre: from the arc it opens the carousel and runs again
 * by way of `OnClickViewButton`, in the carousel it sends the button to the middle, and in the
 * grid it swaps the button at once. The latter two fill the view through `CreateButton`. When the
 * view changes, `OnClickChangeAfterTransition` fills the new one.
 */
#include "shell/menu/menu_button_manager.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "shell/audio/audio_manager.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/categories/selected_button_to_target.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/main_game_button_script.h"

void MenuButtonManager::WhenCreated() {
    if (!instance) instance = this;
}

// The flag is static and outlives the scene, so one left set would go on blocking taps in the
// next.
void MenuButtonManager::WhenShown() { b_waiting = false; }

void MenuButtonManager::SetCurrentDisplayedGamePanelIndex(int view) {
    if (!GamePanelManager::instance->DBA->b_Update) i_GamePanelIndex = view;
}

void MenuButtonManager::ShowOnly(int view) {
    GameCategoryPanel->SetActive(view == CATEGORY_VIEW);
    GameLessPanel->SetActive(view == CAROUSEL_VIEW);
    GameMorePanel->SetActive(view == GRID_VIEW);
}

void MenuButtonManager::OnClickCheck(int _ButtonClicked) {
    if (b_waiting) return;
    i_ButtonClicked = _ButtonClicked;
    categoryTaken(i_ButtonClicked);
    switch (i_GamePanelIndex) {
        case CATEGORY_VIEW:
            ShowLogo(false);
            ShowOnly(CAROUSEL_VIEW);
            // Must precede the call below, which comes back into `OnClickCheck`: with the old view
            // still set it would land in this case again without end.
            i_GamePanelIndex = CAROUSEL_VIEW;
            // The second pass raises `categoryTaken` again, so listeners may hear of one tap on
            // the arc twice.
            OnClickViewButton(i_ButtonClicked);
            break;
        case CAROUSEL_VIEW:
            OnClickSwappingToMiddle(i_ButtonClicked);
            GameButtonListManager->CreateButton(i_ButtonClicked);
            // The button is still travelling, so the categories are closed to taps; in the grid
            // the swap is instant and they stay open.
            LockOtherButtonClick(false);
            break;
        case GRID_VIEW:
            ChangeMiddleButtonFromInt(i_ButtonClicked);
            GameButtonListManager->CreateButton(i_ButtonClicked);
            LockOtherButtonClick(true);
            break;
    }
}

void MenuButtonManager::OnClickViewButton(int ChangeToPanel) {
    if (b_waiting) return;
    // Set before the click is handled, so that `PlayTapSound` keeps quiet and the sound below is
    // the one heard.
    b_fromView = true;
    OnClickCheck(ChangeToPanel);
    GamePanelManager::instance->ClickShowLess();
    AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
}

void MenuButtonManager::OnClickSwappingToMiddle(int category) {
    Arr_MenuButtons.at(category)->Get<SelectedButtonToTarget>()->OnClickedButton();
    PlayTapSound();
}

void MenuButtonManager::ChangeMiddleButtonFromInt(int _index) {
    // An index out of range is ignored here, whereas `OnClickSwappingToMiddle` throws on it.
    if (_index < 0 || _index >= std::ssize(Arr_MenuButtons)) return;
    SelectedButtonToTarget::OnClickedInstant(Arr_MenuButtons[_index]);
    PlayTapSound();
}

void MenuButtonManager::PlayTapSound() {
    // The flag is cleared as it is read, so it silences a single sound.
    if (!std::exchange(b_fromView, false)) AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
}

void MenuButtonManager::OnClickChangeAfterTransition() {
    auto middle = GamePanelManager::instance->CurrentMiddleButton;
    if (!middle) return;
    int category = GetButtonIndexByObject(middle);
    // The grid is refilled in any case. The carousel is left alone if it already holds this
    // category, since `CreateButton` would initialise it again.
    if (i_GamePanelIndex == GRID_VIEW) return GameButtonListManager->CreateButton(category);

    // Another category may have been chosen in the grid.
    if (GameButtonListManager->infiniteScroll->i_PanelChoice != category) GameButtonListManager->CreateButton(category);
    middle->Get<SelectedButtonToTarget>()->OnClickedInstantTrans();
}

void MenuButtonManager::ResetAll() {
    b_waiting = false;
    ShowLogo(true);
    ShowOnly(CATEGORY_VIEW);
    i_GamePanelIndex = CATEGORY_VIEW;
    for (const auto& button : Arr_MenuButtons) button->Get<SelectedButtonToTarget>()->OnClickedReset();
    LockOtherButtonClick(true);
}

// `true` opens the categories to taps and `false` closes them. The button tapped last is then
// closed again if it stands in the middle, so that the category on show can't be chosen anew.
void MenuButtonManager::LockOtherButtonClick(bool _isLock) {
    for (const auto& button : Arr_MenuButtons) button->Get<OpacityGroup>()->interactable = _isLock;
    // `at` throws if the last tap was no valid category.
    auto clicked = Arr_MenuButtons.at(i_ButtonClicked);
    if (clicked == GamePanelManager::instance->CurrentMiddleButton) clicked->Get<OpacityGroup>()->interactable = false;
}

int MenuButtonManager::GetButtonIndexByObject(Ref<Object> _button) const {
    auto found = std::find(Arr_MenuButtons.begin(), Arr_MenuButtons.end(), _button);
    return found == Arr_MenuButtons.end() ? -1 : static_cast<int>(found - Arr_MenuButtons.begin());
}

void MenuButtonManager::ShowLogo(bool shown) {
    logoObj->SetActive(shown);
    logoText->SetActive(shown);
}

void MenuButtonManager::SetViewButtonsInteractable(bool on) {
    for (const auto& button : Arr_ViewButtons) button->Get<Button>()->interactable = on;
}
