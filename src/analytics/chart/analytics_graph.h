#pragma once

#include "analytics/chart/chart_period.h"
#include "engine/core/component.h"

class BarGraphPanel;
class ButtonLook;
class Label;

/// The progress chart with its title and its five buttons: three for the periods, and two toggles of which one always
/// stays on.
class AnalyticsGraph : public Component {
public:
    // Set in the scene
    Ref<Label> titleText;
    Ref<BarGraphPanel> graph;
    Ref<ButtonLook> dailyButton, weeklyButton, monthlyButton, sessionButton, levelButton;
    /// Shown while their toggle is on.
    Ref<Object> sessionTick, levelTick;

    /// The component on show.
    int category = 0;

    void UpdateGraph(int cat);
    void SetGraphMode(GraphMode mode);
    void ToggleGameSessions();
    void ToggleHighestLevels();

    void WhenShown() override { ColorButtons(); }

private:
    void Toggle(bool& shown, bool otherIsShown);
    void ColorButtons();
};
