/*
 * Writes the numbers beside the chart's lines, taking each line's share of the highest level and
 * of the highest session count.
 */
#include "analytics/chart/chart_scale.h"

#include <cmath>

#include "engine/canvas/label.h"
#include "gameframework/helpers/constants.h"
#include "shell/localization/shown_number.h"

void ChartScale::Show(GraphDisplayMode mode, int maxValue) {
    const int maxLevel = mode == GraphDisplayMode::Both ? Constants::MAX_LEVEL : maxValue;
    // If both scales end at the same number, one row serves for both and needs no sign.
    const bool differ = maxLevel != maxValue;
    auto write = [differ](const Mark& mark, float value, bool isShown) {
        mark.number->text = ShownNumber(value);
        mark.sign->SetActive(differ);
        // There is no half session.
        mark.row->SetActive(isShown && value == std::trunc(value));
    };
    // With a share of 0.5, a maximum of 5 sessions gives 2.5 and the row is hidden; a maximum of 6
    // gives 3 and it shows.
    for (const Line& line : lines) {
        const float level = line.share * static_cast<float>(maxLevel);
        write(line.levels, level, mode != GraphDisplayMode::GameSession && level <= Constants::MAX_LEVEL);
        write(line.sessions, line.share * static_cast<float>(maxValue),
              mode == GraphDisplayMode::GameSession || differ);
    }
}
