/*
 * Moves the shown score towards the latest value and rewrites the label at each step, resting once
 * the two are equal.
 */
#include "gameframework/hud/score_text.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "gameframework/hud/hud_text.h"

void ScoreText::UpdateScore(float val) {
    value = val;
    // Counts on from what is shown: at 40 on the way to 100, a new score of 200 starts from 40.
    startValue = displayValue;
    startTime = Clock::RealNow();
}

void ScoreText::ShowNeeded(int points) {
    needed = points;
    UpdateText();
}

void ScoreText::EveryFrame() {
    if (displayValue == value) return;
    displayValue = Lerp(startValue, value, (Clock::RealNow() - startTime) / duration);
    UpdateText();
}

void ScoreText::UpdateText() {
    const std::string points = Numbers::Format(displayValue, "0.");
    scoreText->text = HudText("Hud_Score", needed == 0 ? points : points + " / " + std::to_string(needed));
}
