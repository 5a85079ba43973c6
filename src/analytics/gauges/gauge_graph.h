#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"

class GaugeArc;
class Label;
class LocalizeText;

/// A number that counts up to a score or a level, on unscaled time, with a dial or three bars that grow along.
class GaugeGraph : public Component {
public:
    // Set in the scene

    Ref<Label> scoreText;
    /// Optional: a line that describes the number.
    Ref<LocalizeText> quadrantText;
    /// Optional.
    Ref<GaugeArc> graphValue;
    /// How every number is written.
    std::string format = "0.";
    std::string preformat;
    std::string postformat = "%";
    float duration = 1;

    /// Optional: the bars of the highest, the average and the lowest level, and what holds them. Each has a picture,
    /// and a label as its first child.
    std::vector<Ref<Object>> barGraphs;
    Ref<Object> barGraphParent;
    /// Optional: stands in the place of the bars while there is no value.
    Ref<Object> emptyMark;
    /// Optional: tells what the number is out of, while there is one.
    Ref<Object> scaleMark;
    /// The component whose colours the bars take.
    int category = 0;
    /// The level from which the bars grow, and at which one without a value stays.
    float startBarHeightMultiplier = -5;

    static constexpr float BarHeightAt(float level) { return 130 + 25 * level; }

    /// Counts on to `val`. Below 0 there is no score, and it shows a dash.
    void UpdateScore(float val, float maxVal);
    /// Counts on to three levels. Without a highest one it forgets them and shows a dash.
    void UpdateOverviewDisplay(float highestLevel, float averageLevel, float lastHighestLevel);
    /// Counts up from 0 again.
    void Redraw();
    void SetQuadrant(const std::string& messageKey);

    /// Each is −1 while there is no value.
    int GetHighestLevel() const;
    int GetAverageLevel() const;
    int GetLastHighestLevel() const;

    void WhenCreated() override { Rest(); }
    void WhenShown() override { Redraw(); }
    void EveryFrame() override;
    void WhenHidden() override { Rest(); }

private:
    /// One of the three numbers on its way.
    struct Count {
        float value = -1;
        float startValue = 0;
        float displayValue = 0;
    };
    enum { HIGHEST, AVERAGE, LOWEST };

    void StartCounting();
    void Rest();
    void ShowBar(int index, float progress);
    std::string Written(float number) const;

    std::array<Count, 3> counts;
    float maxValue = 100;
    float startTime = 0;
    /// It is counting.
    bool refresh = false;
};
