#include "shell/menu/categories/category_bead.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/button_look.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/categories/straight_buttons_alignment.h"

namespace {

constexpr float ROW_SIZE = 100;
constexpr float CHOSEN_SIZE = 116;
constexpr float EMPHASIS_SECONDS = 0.15f;
/// The second and the fourth caption on the arc have a bead beside them.
constexpr float ARC_CAPTION_WIDTHS[] = {312, 232, 272, 232, 312};
/// The chosen caption is bold, and takes some of the room of the two beside it.
constexpr float CHOSEN_EXTRA_WIDTH = 32;
/// Captions in a row that leaves them less than this are set smaller.
constexpr float ROOMY_WIDTH = 300;

}  // namespace

void CategoryBead::Paint(int category, bool isLit) {
    if (category != static_cast<int>(component)) return;
    lit = isLit;
    Get<ButtonLook>()->SetColors(lit ? ButtonColors::Of(component) : ButtonColors::Pale(component));
    caption->weight = lit ? FontWeight::Bold : FontWeight::Regular;
}

void CategoryBead::AfterFrame() {
    emphasis = MoveTowards(emphasis, lit ? 1.0f : 0.0f, Clock::FrameTime() / EMPHASIS_SECONDS);
    float straightness = menu->Straightness();
    object->size = Vec2(Lerp(SIZE, Lerp(ROW_SIZE, CHOSEN_SIZE, SmoothStep(emphasis)), straightness));
    FitCaption(straightness);
}

void CategoryBead::FitCaption(float straightness) {
    bool inRow = straightness > 0.5f;
    float rowWidth = menu->Get<StraightButtonsAlignment>()->f_spacingBtw - 4;
    caption->fontSize = !inRow ? 36.0f : rowWidth < ROOMY_WIDTH ? 30.0f : 32.0f;
    caption->object->size.x =
        inRow ? rowWidth + (lit ? CHOSEN_EXTRA_WIDTH : 0) : ARC_CAPTION_WIDTHS[static_cast<int>(component)];
    caption->object->at.y = -Lerp(128.0f, 73.0f, straightness);
}
