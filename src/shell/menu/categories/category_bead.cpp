#include "shell/menu/categories/category_bead.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/kit/palette.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/categories/straight_buttons_alignment.h"

namespace {

constexpr float ROW_SIZE = 100;
constexpr float CHOSEN_SIZE = 116;
constexpr float ICON_SHARE = 0.53f;
constexpr float PRESS_DEPTH = 6;
constexpr float EMPHASIS_SECONDS = 0.15f;
constexpr float ARC_CAPTION_WIDTH = 350;

}  // namespace

void CategoryBead::AfterFrame() {
    bool lit = colors->c_btn < 0 || colors->c_btn == category;
    emphasis = MoveTowards(emphasis, lit ? 1.0f : 0.0f, Clock::FrameTime() / EMPHASIS_SECONDS);
    float straightness = menu->Straightness();

    object->size = Vec2(Lerp(SIZE, Lerp(ROW_SIZE, CHOSEN_SIZE, SmoothStep(emphasis)), straightness));
    icon->size = object->size * ICON_SHARE;
    face->at.y = Get<Button>()->IsPressed() ? -PRESS_DEPTH : 0;
    edge->color = Lerp(Palette::Line, edgeColor, emphasis);
    FitCaption(straightness, lit);
}

void CategoryBead::FitCaption(float straightness, bool lit) {
    bool inRow = straightness > 0.5f;
    float rowWidth = menu->Get<StraightButtonsAlignment>()->f_spacingBtw - 8;
    caption->weight = lit ? FontWeight::Bold : FontWeight::Regular;
    caption->fontSize = !inRow ? 40.0f : rowWidth < 300 ? 30.0f : 32.0f;
    caption->object->size.x = inRow ? rowWidth : ARC_CAPTION_WIDTH;
    caption->object->at.y = -Lerp(128.0f, 73.0f, straightness);
}
