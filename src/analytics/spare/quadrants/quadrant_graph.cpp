/*
 * Moves a dot across a plane of two scores, period by period. `Walk` calls `ShowPeriod` for each
 * label, which marks the label, reads the store and starts `UpdateDot` for the movement.
 * `UpdateQuadrant` and `UpdateGraphTime` stop the running routines first, so that no earlier walk
 * or movement still pulls at the dot.
 */
#include "analytics/spare/quadrants/quadrant_graph.h"

#include "analytics/spare/scoring_handler.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/menu/menu_button_state.h"

void QuadrantGraph::UpdateQuadrant() {
    StopAllRoutines();
    StartRoutine(Walk());
}

void QuadrantGraph::UpdateGraphTime(int idx) {
    StopAllRoutines();
    ShowPeriod(idx);
}

void QuadrantGraph::SetScoringType(int tmp) {
    if (const auto store = ScoringHandler::instance()) store->SetScoreType(tmp);
}

Routine QuadrantGraph::Walk() {
    for (int period = 0; period < std::ssize(timeAxis); ++period) {
        ShowPeriod(period);
        // The wait covers the dot's movement, so that one movement is over before the next begins.
        co_await RealSeconds(moveDuration + pauseDuration);
    }
}

void QuadrantGraph::ShowPeriod(int idx) {
    const auto store = ScoringHandler::instance();
    dot->SetActive(bool(store));
    if (!store) return;
    for (int i = 0; i < std::ssize(timeAxis); ++i) timeAxis[i]->UpdateState(i == idx, false);
    // The labels of the second half year count from 0 too, so their rows begin half of the months
    // further down.
    const int firstRow = type == View::MonthsOfHalfYear && b_secondhalfYear ? ScoringHandler::MAX_MONTH / 2 : 0;
    const ScoringHandler::Pair& scores = store->GetScoring(static_cast<int>(type)).at(firstRow + idx);
    StartRoutine(UpdateDot(scores[ScoringHandler::ACTION]->m_Data, scores[ScoringHandler::BRAIN]->m_Data));
}

Routine QuadrantGraph::UpdateDot(float actionScore, float brainScore) {
    const Vec2 from = dot->at;
    // With the defaults, two scores of 50 give the circle's centre (250, 250), or 300 each with
    // the offset. Two scores of 100 give (500, 500), which is cut back to 250 from the centre,
    // about (427, 427), and then offset to 477.
    const Vec2 to = MoveTowards(Vec2(radius), Vec2(actionScore, brainScore) * dotAxisMax / 100.0f, radius) + offset;
    const float start = Clock::RealNow();
    for (float t = 0; t < moveDuration;) {
        t = Clock::RealNow() - start;
        dot->at = Lerp(from, to, SmoothStep(t));
        co_await NextFrame();
    }
}
