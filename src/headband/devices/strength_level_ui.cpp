/*
 * Turns samples into lit bars at once, and into a number by way of a median. UpdateStrength drives
 * both: known samples enter a queue, and LevelOf judges its median against the level shown before.
 */
#include "headband/devices/strength_level_ui.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/math/maths.h"

namespace {

/// From here on a sample means that the strength is unknown.
constexpr float UNKNOWN_STRENGTH = 126;

}  // namespace

void StrengthLevelUI::UpdateStrength(float value, float min, float max, bool newInstance) {
    if (newInstance) ForgetSamples();
    LightBars(InverseLerp(min, max, value));
    if (value >= UNKNOWN_STRENGTH) {
        StrengthLevel = NO_READING;
    } else {
        // An unknown sample is kept out of the queue, where it would pull the median up.
        AddValueToStrengthQueue(value);
        StrengthLevel =
            LevelOf(GetArrayMedianAverage({strengthValueQueue.begin(), strengthValueQueue.end()}), min, max);
    }
    strengthText->text = std::to_string(StrengthLevel);
    strengthText->object->SetActive(StrengthLevel != NO_READING);
}

void StrengthLevelUI::ForgetSamples() {
    strengthValueQueue.clear();
    StrengthLevel = 0;
}

void StrengthLevelUI::LightBars(float share) {
    const int count = static_cast<int>(fills.size());
    // With 4 bars, a share of 0.5 gives top 2 and so three lit bars; a share of 1 would give 4,
    // hence the cap.
    const int top = std::min(Truncate(share * static_cast<float>(count)), count - 1);
    for (int i = 0; i < count; ++i) {
        fills[i]->color = colors.at(top);
        fills[i]->object->SetActive(i <= top);
    }
}

int StrengthLevelUI::LevelOf(float median, float min, float max) const {
    // Between -100 and -40, a lost headband needs a median of -70 to count again, while one that
    // counts is kept down to -100.
    const float least = StrengthLevel == NO_READING ? (min + max) / 2 : min;
    return median < least ? NO_READING : Truncate(std::min(median, max));
}

void StrengthLevelUI::AddValueToStrengthQueue(float value) {
    strengthValueQueue.push_back(value);
    if (strengthValueQueue.size() > AVERAGE_STRENGTH_SAMPLECOUNT) strengthValueQueue.pop_front();
}

float StrengthLevelUI::GetArrayMedianAverage(std::vector<float> array) {
    std::ranges::sort(array);
    return array.at(array.size() / 2);
}
