/*
 * Passes each value down a row of bars, newest at index 0. SetEEGBar splits a total into a lower
 * and an upper part: with a threshold of 120, 150 becomes 120 and 30.
 */
#include "headband/displays/draw_eeg_attention.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "engine/math/maths.h"

namespace {

void Prepare(const std::vector<Ref<Object>>& bars, Color color, bool keepHeights) {
    for (const Ref<Object>& bar : bars) {
        bar->Get<Picture>()->color = color;
        if (!keepHeights) bar->size.y = 0;
    }
}

}  // namespace

void DrawEEGAttention::WhenStarted() {
    Prepare(attentionbars, belowThresholdColor, hasValues);
    Prepare(attentionbars_2, aboveThresholdColor, hasValues);
}

void DrawEEGAttention::UpdateAttentionBar(float value, float maxValue) {
    hasValues = true;
    // From the last bar down, so that each takes its neighbour's total before that is overwritten.
    // The parts are added and split anew, since the threshold may have changed.
    for (int i = static_cast<int>(attentionbars.size()) - 1; i > 0; --i) {
        float upper = attentionbars_2.empty() ? 0 : attentionbars_2[i - 1]->size.y;
        SetEEGBar(i, attentionbars[i]->size.x, attentionbars[i - 1]->size.y + upper);
    }
    SetEEGBar(0, attentionbars.at(0)->size.x, Ratio(value, maxValue) * height);
}

void DrawEEGAttention::SetEEGBar(int index, float width, float total) {
    attentionbars.at(index)->size = {width, std::min(total, threshold)};
    if (!attentionbars_2.empty()) attentionbars_2.at(index)->size = {width, std::max(total - threshold, 0.0f)};
}
