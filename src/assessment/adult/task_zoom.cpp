#include "assessment/adult/task_zoom.h"

#include <algorithm>

#include "shell/kit/palette.h"

namespace {

/// From here on a tall part leaves the instruction enough room beside it.
constexpr float WIDE_ZOOM = 1.2f;
/// What the sheet's height allows while the instruction stands above it.
constexpr float LARGEST_BELOW_INSTRUCTION = 1.15f;
/// From the middle of the task's room to that of the whole page.
constexpr float TO_PAGE_MIDDLE = 56;

}  // namespace

void TaskZoom::Fit() {
    const float padding = object->size.x - task->size.x * task->scale.x;
    const float room = object->Parent()->MeasuredSize().x - 2 * Measure::MARGIN - padding;
    float zoom = std::clamp(room / task->size.x, 1.0f, largest);
    if (tallPart) {
        if (zoom < WIDE_ZOOM) zoom = std::min(zoom, LARGEST_BELOW_INSTRUCTION);
        PlaceTallPart(zoom);
    }
    task->SetScale(zoom);
    object->size.x = task->size.x * zoom + padding;
}

void TaskZoom::PlaceTallPart(float zoom) {
    const bool isWide = zoom >= WIDE_ZOOM;
    const float taken = isWide ? (tallPart->size.x + Measure::GAP) * zoom : 0;
    tallPart->at.y = isWide ? TO_PAGE_MIDDLE / zoom : 0;
    instruction->at.x = taken / 2;
    instruction->size.x = -taken;
}
