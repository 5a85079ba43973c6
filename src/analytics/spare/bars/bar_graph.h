#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// One upright bar with its score and a label. It stands half its full height below the middle of its parent.
class BarGraph : public Component {
public:
    // Set in the scene
    /// Its pivot is at its foot.
    Ref<Object> graphBar;
    Ref<Label> scoreText;
    Ref<Label> timeText;
    std::string scoreFormat = "0.";
    std::string scorePrefix;
    std::string scoreSuffix = "%";
    float barMaxHeight = 500;

    /// Writes the two labels, unless there is no scale. A score below 0 has none.
    void UpdateBar(float score, float scoreMax, std::string time);
    /// Grows the bar to that share of its full height, which takes half a second of unscaled time.
    Routine DrawBar(float score);

    void WhenCreated() override;
    void WhenHidden() override { ClearLabels(); }

private:
    void ClearLabels();
};
