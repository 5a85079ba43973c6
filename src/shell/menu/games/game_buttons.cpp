/*
 * Remembers the last active button, so that a newly active one can take the highlight from it.
 */
#include "shell/menu/games/game_buttons.h"

#include "shell/menu/menu_button_state.h"

void GameButtons::WhenStarted() {
    // A button that became active before the start is kept.
    if (!lastActiveButton) lastActiveButton = object->GetBelow<MenuButtonState>();
}

bool GameButtons::UpdateButtons(Ref<MenuButtonState> activeButton) {
    // Tapping the same button again must not clear its own highlight.
    bool changes = lastActiveButton && lastActiveButton != activeButton;
    if (changes) lastActiveButton->UpdateState(false, false);
    lastActiveButton = activeButton;
    return changes;
}

void GameButtons::UpdateButtonsEnable(Ref<MenuButtonState> activeButton) {
    activeButton->UpdateState(false, true);
    lastActiveButton = activeButton;
}
