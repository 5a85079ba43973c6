#pragma once

#include "engine/core/component.h"

class Label;

/// A score that counts towards each new value, in real time.
class ScoreText : public Component {
public:
    Ref<Label> scoreText;
    /// Seconds that a count takes.
    float duration = 1;

    void UpdateScore(float val);
    /// From now on the points that pass the level stand behind the score: "SCORE: 450 / 1500".
    void ShowNeeded(int points);

    void WhenShown() override { UpdateText(); }
    void EveryFrame() override;

private:
    void UpdateText();

    int needed = 0;
    float value = 0;
    float displayValue = 0;
    float startValue = 0;
    float startTime = 0;
};
