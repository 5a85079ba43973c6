#pragma once

#include <vector>

#include "engine/core/component.h"
#include "headband/eeg_handler.h"

class LocalizeText;

/// The timeline of the play that has just ended: attention and workload over the seconds, with the game's events on
/// them. It shows the whole play, or zoomed in a part of it to scroll through.
class RoundStageTimeDivider : public Component {
public:
    using Curve = std::vector<EEGHandler::valueTime>;

    static constexpr Color WORKLOAD_COLOR{0, 0.5f, 0};
    /// Of attention where the headband measured none.
    static constexpr Color NO_ATTENTION_COLOR{0.5f, 0, 0};

    /// Copies of a template, which every layout uses again in the same order.
    struct Pool {
        Ref<Object> original;
        std::vector<Ref<Object>> copies;
        size_t used = 0;

        Ref<Object> Next();
        /// Hides those that this layout has not used, and starts over for the next.
        void Finish();
    };

    // Set in the scene
    Ref<LocalizeText> roundsOrTime;
    /// Names the view that the zoom button leads to.
    Ref<LocalizeText> zoomCaption;
    /// The window, and the graph area that scrolls in it. Both have their pivots at the lower left.
    Ref<Object> brainGaugeMask;
    Ref<Object> thisObject;
    /// Points in the window: the heights of 0 and of full scale; the x of time 0, of the first interval's end when
    /// zoomed in, and of the play's end when zoomed out.
    Ref<Object> lowBenchMark, topBenchMark;
    Ref<Object> spaceHorizontal, spaceMeasuring, endOfScreen;
    Ref<Object> thresholdLine;
    /// Shown while the graph is wider than its window.
    Ref<Object> dragHint;
    /// Either the first two are shown, or the third.
    Ref<Object> brainGraph, zoomButton, notEnoughDataText;
    /// The segments of attention and of workload, the markers, their threads, and the seconds.
    Pool lineList, lineListMW, interestingList, verticalLineList, xAxisTextList;
    /// Of the curves, and the seconds of an interval, when zoomed in.
    float lineWidth = 5;
    float timeInterval = 10;

    static bool GameHasTimeline();

    void zoomOut();
    void zoomIn();
    /// Lays the graph out again, at the same zoom or at the other.
    void changeResolution(bool redrawSame);
    /// Shapes a segment, whose pivot is its left end.
    void plotLine(Ref<Object> segment, Vec2 start, Vec2 end) const;

    // For trying the display without a play: timeline_samples.cpp

    /// Draws a fixed play.
    void pumpDebugValues();
    /// Each adds a fixed series to what it holds, and draws nothing.
    void pumpDebugAttention();
    void pumpDebugWorkload();
    void pumpDebugMarkers();

    void WhenStarted() override;
    void EveryFrame() override;
    void WhenHidden() override;

private:
    void SetZoom(bool out);
    void getStatistics();
    void printGrabGraph() const;
    Routine changeResolutionCoroutine();
    void ShowGraph(bool shown);

    // Drawing: timeline_plot.cpp

    bool HasEnoughData() const;
    void populateTimeGraph();
    float PlayedSeconds() const;
    /// The seconds of an interval when zoomed in.
    float ZoomedInterval() const;
    /// Zoomed in, the play is wider than the window.
    bool ZoomingWidens() const;
    /// Gives the x of the last one.
    float PlotSeconds(float total);
    void growGraph(float growAmount);
    void plotMWGraph();
    void plotAttentionGraph();
    void plotInteresting();
    void plotInterestingObj(Ref<Object> marker, Vec2 onCurve);
    /// `percent` is a share of full scale.
    Vec2 PointAt(double time, float percent) const;

    Curve grabGraph;
    Curve grabGraphMW;
    std::vector<EEGHandler::interesting> grabInterestingGraph;

    float originalLineWidth = 0;
    float originalTimeInterval = 0;
    /// Time 0 on the baseline, the height of full scale above it, and the width of an interval.
    Vec2 origin{};
    float benchMarkVOffset = 0;
    float benchMarkHOffset = 0;
    bool isZoomOut = true;
    /// No layout has come to its end yet, or the last one had too little data.
    bool stillChangingResolution = true;
    /// The window as it was last seen, and at the last layout.
    Vec2 windowSize{};
    Vec2 laidOutSize{};
};
