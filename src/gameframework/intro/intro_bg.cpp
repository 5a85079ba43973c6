/*
 * Swaps this page for ScorePanel, and listens to the back key just while the page is shown.
 */
#include "gameframework/intro/intro_bg.h"

#include "shell/navigation/esc_button_handler.h"

void IntroBG::DisableSelf() {
    ScorePanel->Show();
    LevelSelectPanel->Hide();
    object->Hide();
}

void IntroBG::WhenShown() { EscButtonHandler::EscFunction += {this, &IntroBG::DisableSelf}; }

void IntroBG::WhenHidden() { EscButtonHandler::EscFunction -= {this, &IntroBG::DisableSelf}; }
