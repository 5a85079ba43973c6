#pragma once

#include "engine/core/component.h"

class GaugeAnalyticsPanel;
class GaugeGraph;
class Label;
class ScrollView;

/// The list of the games in which a skill was trained in the last 30 days, the highest level first.
class ChartAnalyticsPanel : public Component {
public:
    // Set in the scene

    /// The overview, which has collected the games.
    Ref<GaugeAnalyticsPanel> gaugePanel;
    /// Its content holds the rows.
    Ref<ScrollView> view;
    Ref<Object> chartListElementTemplate;
    Ref<Label> categoryText;
    /// Shown while there is no row.
    Ref<Object> emptyText;

    /// The rows take their colours from the bars of that gauge.
    void UpdateLevelsData(Ref<GaugeGraph> skillGauge) { gauge = skillGauge; }
    Ref<GaugeGraph> GetUpdatedLevelsData() const { return gauge; }
    /// The rows come in the next frame.
    void DisplayGameList(int category);
    void ClearElements();

    void WhenHidden() override { ClearElements(); }

private:
    Routine DisplayGameList_IEnum(int category);

    Ref<GaugeGraph> gauge;
};
