/*
 * Looks its button up once at creation, then stands in the back-key chain from being shown to
 * being hidden and passes each call on as a click.
 */
#include "shell/navigation/esc_button.h"

#include "engine/controls/button.h"
#include "shell/navigation/esc_button_handler.h"

void EscButton::WhenCreated() { buttonScript = Get<Button>(); }

void EscButton::WhenShown() { EscButtonHandler::EscFunction += {this, &EscButton::EscFunction}; }

void EscButton::WhenHidden() { EscButtonHandler::EscFunction -= {this, &EscButton::EscFunction}; }

void EscButton::EscFunction() {
    if (buttonScript) buttonScript->Click();
}
