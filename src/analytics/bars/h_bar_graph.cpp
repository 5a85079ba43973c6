/*
 * Draws one bar in two stages: a routine lets line and marker run out to the best score, then
 * writes the number and places the dots. One conversion from score to length keeps them on the
 * same scale. A new best restarts the drawing from zero.
 */
#include "analytics/bars/h_bar_graph.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"

namespace {

constexpr float FULL_SCORE = 100;

}  // namespace

void HBarGraph::UpdateDot(std::vector<float> scoreList, float highestScore) {
    highestScoreMarker->SetActive(highestScore >= 0);
    if (highestScore < 0) return;
    highestScoreMarkerLine->Show();
    StopRoutines<&HBarGraph::Draw>();
    StartRoutine(Draw(std::move(scoreList), highestScore));
}

Routine HBarGraph::Draw(std::vector<float> scoreList, float highestScore) {
    highestScoreText->text.clear();
    float target = LengthOf(highestScore);
    float length = 0;
    // Runs at least once, so that a best of 0 also puts line and marker at length 0.
    do {
        // The speed is one full bar a second, so a score of 50 takes about half a second.
        length = MoveTowards(length, target, LengthOf(FULL_SCORE) * Clock::RealFrameTime());
        ShowLength(length);
        co_await NextFrame();
    } while (length < target);
    highestScoreText->text = scorePrefix + Numbers::Format(highestScore, scoreFormat) + scoreSuffix;
    ShowDots(scoreList);
}

void HBarGraph::ShowLength(float length) {
    highestScoreMarkerLine->size.x = length;
    highestScoreMarker->at.x = length;
}

void HBarGraph::ShowDots(const std::vector<float>& scoreList) {
    lastScoreList.at(0)->Parent()->Show();
    for (size_t i = 0; i < lastScoreList.size(); ++i) {
        bool hasScore = i < scoreList.size() && scoreList[i] >= 0;
        lastScoreList[i]->SetActive(hasScore);
        if (hasScore) lastScoreList[i]->at.x = LengthOf(scoreList[i]);
    }
}

float HBarGraph::LengthOf(float score) const {
    float fullLength = hbarMaxWidth_Transform ? hbarMaxWidth_Transform->MeasuredSize().x : hbarMaxWidth;
    // On a bar 650 wide, 80 gives 520, while 120 is held at 650.
    return Clamp01(score / FULL_SCORE) * fullLength;
}

void HBarGraph::Clear() {
    highestScoreMarkerLine->Hide();
    highestScoreMarker->Hide();
    lastScoreList.at(0)->Parent()->Hide();
}
