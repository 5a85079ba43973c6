#include "shell/widgets/paging/endless_row.h"

#include <cmath>

#include "engine/controls/scroll_view.h"
#include "engine/math/maths.h"

namespace {

/// How near to the centre a button begins to grow.
constexpr float GROWING_DISTANCE = 1.5f;
constexpr float SHORTEST_SWIPE = 20;
constexpr float RESTING_SPEED = 10;
/// Content that rests farther out than this is brought back, so that its numbers stay small.
constexpr float FARTHEST_REST = 3000;

}  // namespace

void EndlessRow::OnUpdate() {
    int nearest = 0;
    for (int i = 0; i < Count(); ++i) {
        if (const float distance = DistanceToCenter(i); std::abs(distance) > WrapDistance()) {
            ButtonAt(i)->at.x += std::copysign(static_cast<float>(Count()) * i_MAX_DISTANCE, distance);
        }
        if (std::abs(DistanceToCenter(i)) <= std::abs(DistanceToCenter(nearest))) nearest = i;
    }
    i_CurrentIndex = nearest;
}

void EndlessRow::EveryFrame() {
    const bool rests =
        object->at.x == f_PositionChecking && std::abs(View()->velocity.x) < RESTING_SPEED && !b_isDragging;
    if (rests && std::abs(object->at.x) > FARTHEST_REST) LayOutAround(i_CurrentIndex);
    f_PositionChecking = object->at.x;
}

void EndlessRow::WhenHidden() {
    b_isDragging = false;
    View()->StopMovement();
    if (Count() > 0) CentreOn(i_CurrentIndex);
}

float EndlessRow::DistanceToCenter(int index) const {
    return center->WorldPosition().x - ButtonAt(index)->WorldPosition().x;
}

float EndlessRow::CentringX(int index) const { return -ButtonAt(index)->at.x * object->scale.x; }

void EndlessRow::CentreOn(int index) {
    i_CurrentIndex = index;
    object->at.x = CentringX(index);
}

void EndlessRow::LayOutAround(int index) {
    object->at.x = 0;
    for (int i = 0; i < Count(); ++i) ButtonAt(i)->at = {i_MAX_DISTANCE * static_cast<float>(i - index), 0};
    OnUpdate();
}

void EndlessRow::ScaleButtons(float centredScale) {
    for (int i = 0; i < Count(); ++i) {
        ButtonAt(i)->SetScale(Lerp(centredScale, 1, std::abs(DistanceToCenter(i)) / GROWING_DISTANCE));
    }
}

void EndlessRow::NoteDragStart() {
    b_isDragging = true;
    i_StartIndex = i_CurrentIndex;
    f_StorageDist = f_EndPos = object->at.x;
    StartRoutine(NoteFirstMove());
}

Routine EndlessRow::NoteFirstMove() {
    co_await NextFrame();
    f_EndPos = object->at.x;
}

bool EndlessRow::IsShortSwipe(float origin) const {
    const float now = object->at.x;
    const bool onOneSide = (f_EndPos - origin) * (now - origin) > 0;
    return onOneSide && f_EndPos - now >= SHORTEST_SWIPE && std::abs(now - f_StorageDist) <= i_MAX_DISTANCE;
}

int EndlessRow::TargetAfterDrag(int step) const {
    return i_CurrentIndex == i_StartIndex ? (i_CurrentIndex + step + Count()) % Count() : i_CurrentIndex;
}
