/*
 * Shows the help from the pause menu or before play, and handles Esc while it is open.
 */
#include "gameframework/pause/help_panel.h"

#include "engine/core/clock.h"
#include "gameframework/pause/pause_menu.h"
#include "shell/navigation/esc_button_handler.h"
#include "shell/navigation/load_level.h"

void HelpPanel::WhenShown() {
    if (QuitButton) QuitButton->UnSub();
    EscButtonHandler::EscFunction += {this, &HelpPanel::ExitHelp};
    // Each showing starts in the pause form, so `BEFORE_PLAY` has to be asked for afterwards.
    HelpMode(FROM_PAUSE);
}

void HelpPanel::WhenHidden() {
    EscButtonHandler::EscFunction -= {this, &HelpPanel::ExitHelp};
    // During a pause, Esc is not given back to the quit button here.
    if (QuitButton && QuitButton->object->IsShown() && !PauseMenu::b_Pause) QuitButton->Sub();
}

void HelpPanel::HelpMode(int mode) {
    if (mode != FROM_PAUSE && mode != BEFORE_PLAY) return;
    beforePlay = mode == BEFORE_PLAY;
    unpauseButton->SetActive(!beforePlay);
    exitButton->SetActive(beforePlay);
    if (beforePlay) Clock::SetTimeScale(0);
}

void HelpPanel::ExitHelp() {
    object->Hide();
    if (!beforePlay) return;
    Clock::SetTimeScale(1);
    IntroPanel->Show();
}
