/*
 * Listens to the leaving event only between being shown and hidden; its object must have a button
 * by the time of the press.
 */
#include "shell/navigation/pressed_on_leaving.h"

#include "engine/controls/button.h"
#include "engine/core/frame.h"

void PressedOnLeaving::WhenShown() { Frame::leaving += {this, &PressedOnLeaving::Press}; }

void PressedOnLeaving::WhenHidden() { Frame::leaving -= {this, &PressedOnLeaving::Press}; }

void PressedOnLeaving::Press() { Get<Button>()->Click(); }
