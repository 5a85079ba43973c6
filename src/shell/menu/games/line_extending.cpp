/*
 * Moves a line's width to its target, a fixed step per frame.
 */
#include "shell/menu/games/line_extending.h"

#include "engine/math/maths.h"
#include "shell/menu/menu_button_manager.h"

void LineExtending::Begin(float from, float to, bool run) {
    Line->size = {from, f_lineHeight};
    targetWidth = to;
    b_Update = run;
}

void LineExtending::EveryFrame() {
    if (!b_Update) return;
    // Tested before the step: 0 to 2000 by 200 takes ten frames, and the eleventh reports the end.
    b_Update = Line->size.x != targetWidth;
    Line->size.x = MoveTowards(Line->size.x, targetWidth, f_increment);
    if (!b_Update) MenuButtonManager::instance->EnableViewButton();
}
