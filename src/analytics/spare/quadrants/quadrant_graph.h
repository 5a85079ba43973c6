#pragma once

#include <vector>

#include "engine/core/component.h"

class MenuButtonState;

/// Walks a dot through the scoring store's periods on unscaled time: the action score across, the brain score up.
/// Without a store it shows no dot.
class QuadrantGraph : public Component {
public:
    enum class View { DaysOfWeek, WeeksOfMonth, MonthsOfHalfYear };

    // Set in the scene
    View type = View::DaysOfWeek;
    /// The months are July to December.
    bool b_secondhalfYear = false;
    Ref<Object> dot;
    /// The labels of the view's 7, 4 or 6 periods.
    std::vector<Ref<MenuButtonState>> timeAxis;
    float moveDuration = 1;
    float pauseDuration = 0.5f;
    /// Added to both of the dot's coordinates.
    float offset = 50;
    /// The length for a score of 100.
    float dotAxisMax = 500;
    /// Of the circle in which the dot stays.
    float radius = 250;

    /// Begins at the first period again.
    void UpdateQuadrant();
    /// Goes to that period and stays.
    void UpdateGraphTime(int idx);
    /// Selects the store's category, which the next walk shows.
    void SetScoringType(int tmp);
    Routine UpdateDot(float actionScore, float brainScore);

    void WhenShown() override { UpdateQuadrant(); }

private:
    Routine Walk();
    void ShowPeriod(int idx);
};
