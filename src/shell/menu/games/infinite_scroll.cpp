#include "shell/menu/games/infinite_scroll.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/main_game_button_script.h"

namespace {

constexpr float CENTRED_SCALE = 1.5f;
/// How near to the centre a button begins to grow, and how near to the wrap to fade.
constexpr float GROWING_DISTANCE = 1.5f;
constexpr float FADING_DISTANCE = 1.5f;

constexpr float SETTLING_SPEED = 200;
constexpr float SHORTEST_SWIPE = 20;
constexpr float GLIDE_SECONDS = 0.15f;
/// Content that rests farther out than this is brought back, so that its numbers stay small.
constexpr float FARTHEST_REST = 3000;

}  // namespace

void InfiniteScroll::Init() {
    StopAllRoutines();
    LessPanel->StopMovement();
    GameButton.clear();
    for (int game : buttonScript->GamesOf(i_PanelChoice)) {
        auto button = buttonScript->GLP_buttonList.at(game)->Get<GameButtonDragClick>();
        button->index = Count();
        button->UpdateButtonState();
        GameButton.push_back(button);
    }
    if (GameButton.empty()) return;
    GameButton.front()->UpdateButtonEnable();
    LayOutAround(0);
    GameButton[i_CurrentIndex]->UpdateInfo(true);
}

void InfiniteScroll::LayOutAround(int index) {
    object->at.x = 0;
    for (int i = 0; i < Count(); ++i) ButtonAt(i)->at = {i_MAX_DISTANCE * static_cast<float>(i - index), 0};
    OnUpdate();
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

void InfiniteScroll::WhenHidden() {
    b_isDragging = false;
    LessPanel->StopMovement();
    if (!GameButton.empty()) CentreOn(i_CurrentIndex);
}

Ref<Object> InfiniteScroll::ButtonAt(int index) const { return GameButton.at(index)->object; }

float InfiniteScroll::DistanceToCenter(int index) const {
    return center->WorldPosition().x - ButtonAt(index)->WorldPosition().x;
}

float InfiniteScroll::WrapDistance() const {
    if (!Screen::IsLandscape()) return static_cast<float>(std::min(Count() + 1, 5));
    // Half of the row, so that it reaches equally far to both sides.
    return static_cast<float>(Count()) * MAXDIST / 2;
}

float InfiniteScroll::CentringX(int index) const { return -ButtonAt(index)->at.x * object->scale.x; }

void InfiniteScroll::CentreOn(int index) {
    i_CurrentIndex = index;
    object->at.x = CentringX(index);
}

void InfiniteScroll::OnUpdate() {
    float nearest = std::numeric_limits<float>::max();
    for (int i = 0; i < Count(); ++i) {
        float distance = DistanceToCenter(i);
        if (std::abs(distance) > WrapDistance()) {
            ButtonAt(i)->at.x += std::copysign(static_cast<float>(Count()) * i_MAX_DISTANCE, distance);
        }
        if (std::abs(distance) <= nearest) {
            nearest = std::abs(distance);
            i_CurrentIndex = i;
        }
    }
}

void InfiniteScroll::EveryFrame() {
    bool rests = object->at.x == f_PositionChecking && std::abs(LessPanel->velocity.x) < 10 && !b_isDragging;
    if (rests && std::abs(object->at.x) > FARTHEST_REST) LayOutAround(i_CurrentIndex);
    f_PositionChecking = object->at.x;
}

void InfiniteScroll::AfterFrame() {
    for (int i = 0; i < Count(); ++i) {
        float distance = std::abs(DistanceToCenter(i));
        ButtonAt(i)->SetScale(Lerp(CENTRED_SCALE, 1, distance / GROWING_DISTANCE));
        // A short row wraps in plain sight.
        ButtonAt(i)->Get<OpacityGroup>()->alpha = Clamp01((WrapDistance() - distance) / FADING_DISTANCE);
    }
}

void InfiniteScroll::StartDrag() {
    StopAllRoutines();
    b_isDragging = true;
    i_StartIndex = i_CurrentIndex;
    f_StorageDist = f_EndPos = object->at.x;
    f_TouchPos = Input::PointerPosition().x;
    StartRoutine(NoteFirstMove());
}

Routine InfiniteScroll::NoteFirstMove() {
    co_await NextFrame();
    f_EndPos = object->at.x;
}

void InfiniteScroll::OnDrag() { GameButton.at(i_CurrentIndex)->UpdateInfo(false); }

void InfiniteScroll::EndDrag() {
    b_isDragging = false;
    StartRoutine(Settle());
}

bool InfiniteScroll::IsShortSwipe() const {
    float now = object->at.x;
    bool onOneSide = (f_EndPos < f_TouchPos && now < f_TouchPos) || (f_EndPos > f_TouchPos && now > f_TouchPos);
    return onOneSide && f_EndPos - now >= SHORTEST_SWIPE && std::abs(now - f_StorageDist) <= i_MAX_DISTANCE;
}

Routine InfiniteScroll::Settle() {
    bool advances = IsShortSwipe();
    float swipe = Input::PointerPosition().x - f_TouchPos;
    while (std::abs(LessPanel->velocity.x) > SETTLING_SPEED) {
        co_await NextFrame();
        OnDrag();
    }
    int step = advances && i_CurrentIndex == i_StartIndex ? (swipe < 0) - (swipe > 0) : 0;
    MoveToCenter((i_CurrentIndex + step + Count()) % Count());
}

void InfiniteScroll::MoveToCenter(int m_Choice) {
    if (b_isDragging) return;
    StopAllRoutines();
    StartRoutine(Glide(m_Choice));
}

void InfiniteScroll::LerpToButton(float position) {
    object->at.x = Lerp(object->at.x, position, 10 * Clock::FrameTime());
}

Routine InfiniteScroll::Glide(int index) {
    LessPanel->StopMovement();
    for (float t = 0; t < GLIDE_SECONDS && std::abs(object->at.x - CentringX(index)) > 1; t += Clock::FrameTime()) {
        object->at.x = Lerp(object->at.x, CentringX(index), t / GLIDE_SECONDS);
        i_CurrentIndex = index;
        co_await NextFrame();
    }
    CentreOn(index);
    GameButton[index]->UpdateInfo(true);
}
