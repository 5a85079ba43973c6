#include "assessment/adult/task_zoom.h"

#include <algorithm>

#include "shell/kit/palette.h"

void TaskZoom::Fit() {
    const float padding = object->size.x - task->size.x * task->scale.x;
    const float room = object->Parent()->MeasuredSize().x - 2 * Measure::MARGIN - padding;
    const float zoom = std::clamp(room / task->size.x, 1.0f, largest);
    task->SetScale(zoom);
    object->size.x = task->size.x * zoom + padding;
}
