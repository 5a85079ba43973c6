#pragma once

#include <array>

/// Values that hold for the whole app.
struct Constants {
    static constexpr int MAX_LEVEL = 10;
    /// How many games the progress store has room for.
    static constexpr int NUM_GAMES = 30;
    /// The number of trained components.
    static constexpr int BEHAVIOUR_SCORE_COUNT = 5;

    /// By `Language`: a font size becomes size + (int)(adjustment × size).
    static constexpr std::array<float, 11> fontSizePercentageAdjustment = {
        0, 0, -0.20f, -0.15f, -0.15f, -0.25f, -0.15f, -0.15f, -0.10f, -0.10f, -0.10f};
};
