/*
 * Maps two scores onto a disc and lights the quadrant they fall in, setting the four sets on every
 * call so that the former quadrant goes back to normal.
 */
#include "analytics/spare/quadrants/quadrant_panel.h"

#include <cmath>

#include "shell/colors/color_states.h"

namespace {

constexpr float MIDDLE_SCORE = 50;

void LightQuadrant(const std::vector<Ref<Object>>& set, bool lit) {
    for (const Ref<Object>& object : set) {
        if (auto states = object->Get<ColorStates>())
            states->SetColor(lit ? ColorStates::SELECTED : ColorStates::NORMAL);
    }
}

}  // namespace

void QuadrantPanel::UpdateGraph(int category) {
    if (category >= 0 && category < std::ssize(scores)) SetDotPosition(scores[category].action, scores[category].brain);
}

void QuadrantPanel::SetDotPosition(float actionScore, float brainScore) {
    // The square of scores is bent onto the disc, so that its corners land on the rim.
    const float u = (actionScore - MIDDLE_SCORE) / MIDDLE_SCORE;
    const float v = (brainScore - MIDDLE_SCORE) / MIDDLE_SCORE;
    // Scores of 100 and 100 give u = v = 1 and so 300 * 0.707 = 212 each way, which is 300 from
    // the middle; 100 and 50 give (300, 0).
    dot->at = radius * Vec2(u * std::sqrt(1 - v * v / 2), v * std::sqrt(1 - u * u / 2));

    // A score of exactly 50 counts as high, so just one of the four conditions holds.
    LightQuadrant(rookieSet, u < 0 && v < 0);
    LightQuadrant(potentialSet, u < 0 && v >= 0);
    LightQuadrant(holisticSet, u >= 0 && v >= 0);
    LightQuadrant(roboticSet, u >= 0 && v < 0);
}
