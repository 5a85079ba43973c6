/*
 * Turns five scores into heights and raises a line strip, its markers and the label of the best to
 * them. `UpdateGraph` stores the target heights, and `Rise` restarts the routine that scales them
 * by a growing share.
 */
#include "analytics/spare/lines/line_graph.h"

#include "engine/canvas/line_strip.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

void LineGraph::UpdateGraph(const Scores& score, float maxScore) {
    while (lineVertices.size() < POINTS) lineVertices.push_back(Copy(lineVertex, object));
    for (int i = 0; i < POINTS; ++i) {
        lineYPos[i] = Ratio(score[i], scoreMax) * graphMaxHeight;
        lineVertices[i]->SetActive(score[i] > 0);
    }
    lineMax = Ratio(maxScore, scoreMax) * graphMaxHeight;
    Rise();
}

void LineGraph::Rise() {
    StopAllRoutines();
    // The first showing can come before any update, when there are no markers yet for `DrawGraph`
    // to move.
    if (!lineVertices.empty()) StartRoutine(DrawGraph(1));
}

Routine LineGraph::DrawGraph(float duration) {
    auto line = Get<LineStrip>();
    line->points.resize(POINTS);
    const float start = Clock::Now();
    for (float share = 0; share < 1;) {
        share = SmoothStep((Clock::Now() - start) / duration);
        for (int i = 0; i < POINTS; ++i) {
            // With the default spacing, entry 0 lies at x = 4 * 100 = 400 and entry 4 at 0.
            line->points[i] = {graphSpacing * static_cast<float>(POINTS - 1 - i), share * lineYPos[i]};
            lineVertices[i]->at = line->points[i];
        }
        lineLabel->at.y = share * lineMax;
        co_await NextFrame();
    }
}
