/*
 * Fills an endless row with one category's buttons and brings it to rest on one of them. A drag
 * ends any routine under way; its end starts `Settle`, which waits for the row to slow down and
 * hands the chosen index to `MoveToCenter`, which in turn starts `Glide`. `AfterFrame` derives
 * scale and opacity from where the buttons stand, whoever moved them.
 */
#include "shell/menu/games/infinite_scroll.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/main_game_button_script.h"

namespace {

constexpr float CENTRED_SCALE = 1.5f;
/// How near to the wrap a button begins to fade.
constexpr float FADING_DISTANCE = 1.5f;

constexpr float SETTLING_SPEED = 200;
constexpr float GLIDE_SECONDS = 0.15f;

}  // namespace

void InfiniteScroll::Init() {
    // A glide left over from the last category would go on using an index into the old list.
    StopAllRoutines();
    LessPanel->StopMovement();
    GameButton.clear();
    for (int game : buttonScript->GamesOf(i_PanelChoice)) {
        auto button = buttonScript->GLP_buttonList.at(game)->Get<GameButtonDragClick>();
        // The count before the button is added is its index: 0 for the first, 1 for the next.
        button->index = Count();
        button->UpdateButtonState();
        GameButton.push_back(button);
    }
    if (GameButton.empty()) return;
    // The first button is made the active one here, so that the `UpdateInfo` below finds no other
    // to take the highlight from.
    GameButton.front()->UpdateButtonEnable();
    LayOutAround(0);
    GameButton[i_CurrentIndex]->UpdateInfo(true);
}

void InfiniteScroll::UpdateLayout() {
    object->at.y = MarkForScreen()->at.y;
    object->scale = MarkForScreen()->scale;
}

void InfiniteScroll::WhenShown() {
    UpdateLayout();
    if (GameButton.empty()) return;
    OnUpdate();
    GameButton[i_CurrentIndex]->UpdateInfo(true);
}

Ref<Object> InfiniteScroll::ButtonAt(int index) const { return GameButton.at(index)->object; }

float InfiniteScroll::WrapDistance() const {
    // Upright, three buttons give 4 and ten give 5. In landscape, eight give 8 × 3.5 / 2 = 14.
    if (!Screen::IsLandscape()) return static_cast<float>(std::min(Count() + 1, 5));
    // Half of the row, so that it reaches equally far to both sides.
    return static_cast<float>(Count()) * MAXDIST / 2;
}

void InfiniteScroll::AfterFrame() {
    ScaleButtons(CENTRED_SCALE);
    for (int i = 0; i < Count(); ++i) {
        // With a wrap distance of 14, a button is opaque up to 12.5, half faded at 13.25 and gone
        // at 14, where it changes sides.
        float distance = std::abs(DistanceToCenter(i));
        // A short row wraps in plain sight.
        ButtonAt(i)->Get<OpacityGroup>()->alpha = Clamp01((WrapDistance() - distance) / FADING_DISTANCE);
        // The panel below names the game in the middle.
        auto title = ButtonAt(i)->Find("TitleText")->Get<OpacityGroup>();
        // The bounds run backwards: scale 1.5 gives 0, 1.25 gives 0.5 and 1 gives 1.
        title->alpha = InverseLerp(CENTRED_SCALE, 1, ButtonAt(i)->scale.x);
        title->blocksInput = title->alpha == 1;
    }
}

void InfiniteScroll::StartDrag() {
    StopAllRoutines();
    NoteDragStart();
    f_TouchPos = Input::PointerPosition().x;
}

void InfiniteScroll::OnDrag() { GameButton.at(i_CurrentIndex)->UpdateInfo(false); }

void InfiniteScroll::EndDrag() {
    // `MoveToCenter` does nothing while this is set, so it is cleared before settling.
    b_isDragging = false;
    StartRoutine(Settle());
}

Routine InfiniteScroll::Settle() {
    // Both are read before the first wait, while the pointer is still where the drag ended.
    bool advances = IsShortSwipe(f_TouchPos);
    float swipe = Input::PointerPosition().x - f_TouchPos;
    while (std::abs(LessPanel->velocity.x) > SETTLING_SPEED) {
        co_await NextFrame();
        OnDrag();
    }
    // A swipe to the left gives 1, the next button; one to the right gives −1.
    MoveToCenter(TargetAfterDrag(advances ? (swipe < 0) - (swipe > 0) : 0));
}

void InfiniteScroll::MoveToCenter(int m_Choice) {
    if (b_isDragging) return;
    // This also stops the `Settle` that calls it, so the call has to be the last thing there.
    StopAllRoutines();
    StartRoutine(Glide(m_Choice));
}

void InfiniteScroll::LerpToButton(float position) {
    // At 60 frames a second this covers a sixth of the distance left.
    object->at.x = Lerp(object->at.x, position, 10 * Clock::FrameTime());
}

Routine InfiniteScroll::Glide(int index) {
    LessPanel->StopMovement();
    for (float t = 0; t < GLIDE_SECONDS && std::abs(object->at.x - CentringX(index)) > 1; t += Clock::FrameTime()) {
        object->at.x = Lerp(object->at.x, CentringX(index), t / GLIDE_SECONDS);
        i_CurrentIndex = index;
        co_await NextFrame();
    }
    // The loop may stop up to a unit short or run out of time; this closes the gap.
    CentreOn(index);
    GameButton[index]->UpdateInfo(true);
}
