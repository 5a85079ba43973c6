#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class AnalyticsLoadingBar;
class GaugeGraph;

/// The overview of the last 30 days: for each component the highest, average and lowest of the levels that were
/// reached in its games.
class GaugeAnalyticsPanel : public Component {
public:
    /// How far the user came in one game in that time.
    struct GameLevel {
        int gameId = 0;
        std::string gameCode;
        /// The components that it trains.
        std::vector<int> gameCategory;
        int highestLevel = 0;
        int gameSessionCount = 0;

        bool operator==(const GameLevel&) const = default;
    };

    /// The one created last.
    static inline Ref<GaugeAnalyticsPanel> instance;

    // Set in the scene
    Ref<GaugeGraph> attentionGauge, spatialGauge, decisionGauge, memoryGauge, multitaskGauge;
    /// Both optional: the first is shown along with the panel, the second hidden once the data is there.
    Ref<Object> infoObj;
    Ref<AnalyticsLoadingBar> ALBar;
    /// Both optional: the second stands in place of the first while no card has bars.
    Ref<Object> legend, invitation;

    /// The key of the words for a score from 0 to 100. A level counts as ten points.
    static std::string GetScoreDescription(float score);

    /// Component by component, its games from the highest level down; of equals the one played more comes first.
    const std::vector<GameLevel>& GetQueriedList() const { return queriedList; }
    /// Updates the gauges as soon as the records are synchronised, or at once while offline.
    void UpdateScoreView();

    void WhenCreated() override { instance = this; }
    void WhenShown() override;
    void WhenHidden() override;
    void WhenPaused(bool paused) override;

private:
    Routine UpdateWhenSynchronised();
    void CollectGameLevels();
    void ShowComponent(int component, Ref<GaugeGraph> gauge);

    /// In the order of the catalogue.
    std::vector<GameLevel> gameLevel;
    std::vector<GameLevel> queriedList;
};
