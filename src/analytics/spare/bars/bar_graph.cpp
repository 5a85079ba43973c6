/*
 * Drives one bar: `UpdateBar` writes its labels and the routine `DrawBar` animates its height, and
 * neither calls the other.
 */
#include "analytics/spare/bars/bar_graph.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"

void BarGraph::WhenCreated() {
    ClearLabels();
    graphBar->size.y = 0;
    graphBar->SetLocalPosition({0, -barMaxHeight / 2, 0});
}

void BarGraph::UpdateBar(float score, float scoreMax, std::string time) {
    if (scoreMax <= 0) return;
    const int whole = Truncate(score);
    scoreText->text = whole < 0 ? "" : scorePrefix + Numbers::Format(whole, scoreFormat) + scoreSuffix;
    timeText->text = std::move(time);
}

// The score here is a share, not the number that `UpdateBar` prints. With the default height of
// 500 the bar grows by 1000 a second, so a share of 0.5 reaches 250 in a quarter of a second. Each
// call starts from height 0 again.
Routine BarGraph::DrawBar(float score) {
    const float target = std::max(score, 0.0f) * barMaxHeight;
    float height = 0;
    do {
        graphBar->size.y = height = MoveTowards(height, target, 2 * barMaxHeight * Clock::RealFrameTime());
        co_await NextFrame();
    } while (height < target);
}

void BarGraph::ClearLabels() {
    scoreText->text.clear();
    timeText->text.clear();
}
