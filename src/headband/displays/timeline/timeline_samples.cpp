/*
 * Replaces the three series of the time line with fixed sample data and draws them. The pump
 * methods append to what is there, so pumpDebugValues clears the series first and draws last.
 */
#include "headband/displays/timeline/round_stage_time_divider.h"

namespace {

constexpr double SAMPLE_SECONDS = 5;

void AppendSamples(RoundStageTimeDivider::Curve& curve, std::initializer_list<float> values) {
    // The first sample of an empty curve comes at 5 s, not at 0, so seven values end at 35 s.
    for (float value : values) curve.push_back({value, (curve.empty() ? 0 : curve.back().time) + SAMPLE_SECONDS});
}

}  // namespace

void RoundStageTimeDivider::pumpDebugValues() {
    grabGraph.clear();
    grabGraphMW.clear();
    grabInterestingGraph.clear();
    pumpDebugAttention();
    pumpDebugWorkload();
    pumpDebugMarkers();
    populateTimeGraph();
}

void RoundStageTimeDivider::pumpDebugAttention() { AppendSamples(grabGraph, {40, 80, 0, 0, 55, 90, 70}); }

void RoundStageTimeDivider::pumpDebugWorkload() {
    AppendSamples(grabGraphMW, {0.2f, 0.4f, 0.7f, 0.6f, 0.3f, 0.5f, 0.4f});
}

void RoundStageTimeDivider::pumpDebugMarkers() {
    // Markers go on from the last one. After clearing they lie at 2.5, 17.5 and 36 s, the last of
    // them beyond the final sample, where the curve keeps its last value.
    const double start = grabInterestingGraph.empty() ? 0 : grabInterestingGraph.back().time;
    grabInterestingGraph.insert(grabInterestingGraph.end(), {{"Right", start + 2.5, {0, 1, 0}, 0},
                                                             {"Wrong", start + 17.5, {1, 0, 0}, 1},
                                                             {"Right", start + 36, {0, 1, 0}, 0}});
}
