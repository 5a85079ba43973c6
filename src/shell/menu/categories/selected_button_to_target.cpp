/*
 * Makes a clicked category button the middle one in two steps. A click moves the button and marks
 * the move, which disables the view button; the next `EveryFrame` then records the new middle
 * button, locks the others and enables the view button again.
 */
#include "shell/menu/categories/selected_button_to_target.h"

#include <utility>

#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/menu_button_manager.h"

void SelectedButtonToTarget::OnClickedButton() {
    if (IsInMiddle()) return;
    GamePanelManager::instance->DBA->BringToMiddle(object);
    MarkMove();
}

void SelectedButtonToTarget::OnClickedInstantTrans() {
    if (IsInMiddle()) MarkMove();
}

void SelectedButtonToTarget::OnClickedInstant(Ref<Object> button) {
    GamePanelManager::instance->DBA->BringToMiddle(button);
    GamePanelManager::instance->CurrentMiddleButton = button;
}

void SelectedButtonToTarget::OnClickedReset() {
    // A move still marked would make this button the middle one again in the next frame.
    b_Update1 = false;
    GamePanelManager::instance->CurrentMiddleButton = nullptr;
}

bool SelectedButtonToTarget::IsInMiddle() const { return GamePanelManager::instance->CurrentMiddleButton == object; }

void SelectedButtonToTarget::MarkMove() {
    b_Update1 = true;
    MenuButtonManager::instance->DisableViewButton();
    MenuButtonManager::b_waiting = true;
}

void SelectedButtonToTarget::EveryFrame() {
    // Clears the mark as it reads it, so that each move is finished once.
    if (!std::exchange(b_Update1, false)) return;
    GamePanelManager::instance->CurrentMiddleButton = object;
    MenuButtonManager::instance->LockOtherButtonClick(true);
    MenuButtonManager::instance->EnableViewButton();
    MenuButtonManager::b_waiting = false;
}
