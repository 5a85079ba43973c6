#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Label;

/// One level's bar: a line that runs out to the best score, and then a dot for each of the last plays.
/// Its parts are placed from the left end of the bar.
class HBarGraph : public Component {
public:
    // Set in the scene
    /// The dots, under one parent.
    std::vector<Ref<Object>> lastScoreList;
    Ref<Object> highestScoreMarkerLine;
    /// Rides on the line's tip.
    Ref<Object> highestScoreMarker;
    Ref<Label> highestScoreText;
    std::string scoreFormat = "0.";
    std::string scorePrefix;
    std::string scoreSuffix;
    /// The length for a score of 100: that object's width or, if there is none, the number.
    Ref<Object> hbarMaxWidth_Transform;
    float hbarMaxWidth = 650;

    /// A score below 0, or one that the list lacks, has no dot. Without a best score nothing is drawn.
    void UpdateDot(std::vector<float> scoreList, float highestScore);

    void WhenCreated() override { Clear(); }
    void WhenHidden() override { Clear(); }

private:
    Routine Draw(std::vector<float> scoreList, float highestScore);
    void ShowLength(float length);
    void ShowDots(const std::vector<float>& scoreList);
    float LengthOf(float score) const;
    void Clear();
};
