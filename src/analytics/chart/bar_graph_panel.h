#pragma once

#include <vector>

#include "analytics/chart/basic_line_connector.h"
#include "analytics/chart/chart_period.h"
#include "engine/core/component.h"

class ChartScale;
class Label;
class ScrollView;

/// The progress chart: for one component, the sessions and the highest level of each day, week or month. Its object
/// is the row of points, and has an opacity group.
class BarGraphPanel : public Component {
public:
    static inline Ref<BarGraphPanel> instance;

    // Set in the scene

    /// By slot, from the oldest period to the present one. Weeks and months use the last twelve.
    std::vector<Ref<BasicLineConnector>> dots;
    /// The window onto the chart.
    Ref<ScrollView> view;
    Ref<ChartScale> scale;
    Ref<Label> descriptionText;
    /// Shown while no period has a play.
    Ref<Object> emptyText;
    /// Goes with the points that it tells of.
    Ref<Object> bubble;
    /// The days since the last play that the description assumes.
    int dayApart = 0;
    /// Each point counts the sessions of all newer periods too.
    bool useTotalPlayCount = false;

    GraphMode graphMode = GraphMode::Daily;

    /// Draws that component's chart, with the present period in sight.
    void UpdateGraph(int category);
    /// Draws the same chart anew, where it stands.
    void UpdateCurrentGraph();
    /// After a synchronisation.
    void ShowNewRecords(bool areComplete);

    void WhenCreated() override { instance = this; }
    void AfterFrame() override;

private:
    /// A point that has a value.
    struct Slot {
        Ref<BasicLineConnector> dot;
        BasicLineConnector::Reading reading;
    };

    std::vector<Slot> FillSlots(const std::vector<ChartPeriod>& periods);
    int ScaleOf(const std::vector<Slot>& slots) const;
    void Describe(const std::vector<Slot>& slots);
    Routine DrawBars(std::vector<Slot> slots);

    int currentCategory = 0;
    /// When the day began that the chart calls today, in UTC, so that a journey changes it like a midnight.
    DateTime todaysStart;
};
