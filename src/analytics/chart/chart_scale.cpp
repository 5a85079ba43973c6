#include "analytics/chart/chart_scale.h"

#include <cmath>

#include "engine/canvas/label.h"
#include "gameframework/helpers/constants.h"
#include "shell/localization/shown_number.h"

namespace {

/// There is no half session.
void Write(Ref<Label> label, float value, bool isShown) {
    label->text = ShownNumber(value);
    label->object->Parent()->SetActive(isShown && value == std::trunc(value));
}

}  // namespace

void ChartScale::Show(GraphDisplayMode mode, int maxValue) {
    const int maxLevel = mode == GraphDisplayMode::Both ? Constants::MAX_LEVEL : maxValue;
    for (const Line& line : lines) {
        const float level = line.share * static_cast<float>(maxLevel);
        Write(line.levels, level, mode != GraphDisplayMode::GameSession && level <= Constants::MAX_LEVEL);
        Write(line.sessions, line.share * static_cast<float>(maxValue), mode != GraphDisplayMode::Level);
    }
}
