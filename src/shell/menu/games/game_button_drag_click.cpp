/*
 * Sorts out what a finger on a game's button means. Drags go on to the surrounding scroll view,
 * and a drag that ends close to where it began goes through `OnClick` and `OnTransit` to
 * `StartGame`, as a tap does. Before anything starts, the info panel is pointed at this game, and
 * the group is told which button is now the active one.
 */
#include "shell/menu/games/game_button_drag_click.h"

#include "engine/canvas/screen.h"
#include "engine/controls/scroll_view.h"
#include "engine/input/input.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_buttons.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/menu_button_state.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "training/tasks/training_element_button.h"
#include "training/tasks/training_handler.h"

void GameButtonDragClick::OnBeginDrag(const Pointer& pointer) {
    if (!scrollViewContainer) return;
    dragging = true;
    scrollViewContainer->BeginDrag(pointer);
}

void GameButtonDragClick::OnDrag(const Pointer& pointer) {
    if (scrollViewContainer) scrollViewContainer->Drag(pointer);
}

void GameButtonDragClick::OnEndDrag(const Pointer& pointer) {
    if (scrollViewContainer) scrollViewContainer->EndDrag(pointer);
    // Has to come before `OnClick`, since `OnTransit` turns down a tap while `dragging` is set.
    dragging = false;
    // Another finger may have taken its place, or the app has been left.
    if (!Input::PointerReleased()) return;
    // The limit grows with the screen: 16 pixels at a width of 1024, 32 at 2048. Whole-number
    // division rounds down, so a width of 1000 gives 15.
    int tapLimit = Screen::Width() * 16 / 1024;
    if (glm::distance(pointer.pressPosition, pointer.position) < static_cast<float>(tapLimit)) OnClick();
}

void GameButtonDragClick::OnClick() {
    TrainingHandler::i_GAME_ID = gameId;
    if (!TrainingButton || !TrainingButton->IsCompleted()) OnTransit();
}

void GameButtonDragClick::OnTransit() {
    if (!dragging && (!b_needCenter || buttonState->IsCentred())) StartGame();
    dragging = false;
}

void GameButtonDragClick::StartGame() {
    // Must come first: `IsPlayable` answers for the game in focus, which `Describe` sets to this
    // one.
    Describe();
    if (gameInfo && !gameInfo->IsPlayable()) {
        AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
        // Titles go by id, which is one more than the index in `gameId`.
        BasicPopUpHandler::instance->DisplayOKPopUp(Localized("Menu_GameNotReady", gameInfo->GetGameTitle(gameId + 1)));
        return;
    }
    buttonState->UpdateState(true, false);
    if (gameButtons) gameButtons->UpdateButtons(buttonState);
}

void GameButtonDragClick::Describe() {
    if (gameInfo) gameInfo->UpdateInfo(gameId + 1);
}

void GameButtonDragClick::ScrollToIndex() { scrollView->MoveToCenter(index); }

void GameButtonDragClick::UpdateButtonState(bool /*_play*/) { buttonState->UpdateState(false, false); }

void GameButtonDragClick::UpdateButtonEnable() {
    if (gameButtons) gameButtons->UpdateButtonsEnable(buttonState);
    Describe();
}

void GameButtonDragClick::UpdateInfo(bool b_update) {
    buttonState->UpdateImage(b_update);
    if (gameButtons) gameButtons->UpdateButtons(buttonState);
    Describe();
}
