#pragma once

#include <string>
#include <vector>

#include "analytics/spare/meshes/round_chart.h"

class Label;
class LocalizeText;

/// A petal for each value on a disc with a rim. The petals grow and their scores count up on unscaled time. The first
/// petal ends at the top.
class DrawPieGraph : public RoundChart {
public:
    // Set in the scene
    Color discColor, separatorColor, rimColor;
    /// By petal.
    std::vector<Color> pieColors;
    std::vector<Ref<Label>> score;
    std::vector<Ref<LocalizeText>> quadrantText;
    /// Of the mean.
    Ref<Label> overall;
    Ref<LocalizeText> overallQuadrantText;
    /// The steps of a petal's arc.
    int division = 20;

    /// The key of the quadrant for two scores from 0 to 1.
    static std::string GetQuadrantText(float actionScore, float brainScore);

    /// Lets the petals grow. The chart has no brain scores, so chance stands in for them in the captions.
    void UpdateDisplay() override;
    bool IsGrowing() const { return updating; }

    void WhenHidden() override;

private:
    Routine Grow();
    void Build() override;
    void AddPetal(int petal);
    void AddSeparator(int boundary);
    float Mean() const;

    /// By petal, from 0 to 1.
    std::vector<float> growth;
    bool updating = false;
};
