#pragma once

#include "engine/core/component.h"

class GaugeGraph;
class LevelSystem;
class LoadLevel;

/// The gauges of one game's three scores: of the last play, or averaged over the levels.
class GaugeGraphPanel : public Component {
public:
    // Set in the scene

    Ref<GaugeGraph> gameGauge, behaviorGauge, brainGauge;
    /// What each level weighs in the averages: a row for each level, and a column for each game id.
    Ref<LevelSystem> levelSys;

    /// Only for a panel that is a page of its own. While it is shown, the back key closes it instead of quitting.
    Ref<LoadLevel> QuitButton;
    /// What is hidden with such a page, and the two that are shown in its place.
    Ref<Object> BackButton;
    Ref<Object> ProgressButton, LevelSelectPanel;

    /// The weighted averages from 0 to 100, before the game's score power is applied.
    float gameScore = 0;
    float behaviorScore = 0;
    float brainScore = 0;
    float GetAverageGameScore() const { return gameScore; }
    float GetAverageBehaviorScore() const { return behaviorScore; }
    float GetAverageBrainScore() const { return brainScore; }

    /// Shows the play that was saved last.
    void UpdateScores();
    /// Shows the averages of each level's last plays, weighted by level, and again when the progress has loaded.
    void UpdateAverageScores(int gameID);
    /// The gauges count up from 0 again.
    void UpdateLayout();
    /// Closes the page.
    void DisableSelf();

    void WhenShown() override;
    void WhenHidden() override;

private:
    Routine UpdateWhenLoaded(int gameID);
};

/// The three gauges side by side, each over its caption; `GAUGE_PANEL_HEIGHT` high and at least 640 wide.
Ref<GaugeGraphPanel> AddGaugePanel(Ref<Object> parent, const Placement& placement);
constexpr float GAUGE_PANEL_HEIGHT = 248;
