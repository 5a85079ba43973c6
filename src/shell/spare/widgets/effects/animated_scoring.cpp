/*
 * Colours a gauge from the score store and then fills it in step with the clock. Without a store
 * the colour stays as it is and default scores are used.
 */
#include "shell/spare/widgets/effects/animated_scoring.h"

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

void AnimatedScoring::WhenShown() {
    auto store = ScoringHandler::instance();
    if (store && (!b_detailScoring || store->c_scoreType == scoringType)) {
        Get<Picture>()->color = store->GetScoringColor(scoringType);
    }
    if (scoringType == ScoringType::Overall) return;
    const auto [first, second] = store ? store->ScoresOf(scoringType) : ScoringHandler::Scores{};
    // Halves the sum for the mean and divides by 100 for a share: scores of 60 and 80 fill 0.7.
    StartRoutine(Fill((first + second) / 200));
}

Routine AnimatedScoring::Fill(float target) {
    for (float timer = 0; timer < 1; timer += Clock::FrameTime()) {
        Get<Picture>()->fillAmount = target * timer;
        co_await NextFrame();
    }
    // The loop ends short of the full value, so the exact target is set here.
    Get<Picture>()->fillAmount = target;
}
