/*
 * Remembers each request at once but paints it a tenth of a second later, so a row hidden in
 * between can still settle on the last one through `LightOnly`.
 */
#include "shell/colors/set_image_color_button_game.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"

void SetImageColorButton_Game::SetButton(int i) {
    askedFor = i;
    StartRoutine(ChangeColor(i));
}

Routine SetImageColorButton_Game::ChangeColor(int i) {
    co_await Seconds(0.1f);
    LightOnly(i);
}

void SetImageColorButton_Game::LightOnly(int i) {
    // Hiding the row after the delay has run comes here again, and must not raise `painted` twice.
    if (i == c_btn) return;
    c_btn = i;
    for (int button = 0; button < std::ssize(buttonList); ++button) Paint(button, button == i);
}

void SetImageColorButton_Game::ResetAll() {
    // A delay still running would light a single button again after the reset.
    StopAllRoutines();
    c_btn = askedFor = -1;
    for (int button = 0; button < std::ssize(buttonList); ++button) Paint(button, true);
}

void SetImageColorButton_Game::Paint(int i, bool lit) {
    const Color ink = lit ? buttonColorInnerIcon.at(1) : buttonBarUnselected;
    buttonList[i]->color = buttonColor.at(lit ? 1 : 0);
    buttonListInnerIcon.at(i)->color = ink;
    buttonListText.at(i)->color = ink;
    painted(i, lit);
}
