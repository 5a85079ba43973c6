#pragma once

/// The settings of the question that asks for words heard earlier.
struct DelayedRecall {
    int numberOfRounds = 0;
    int pointPerCorrect = 0;
    int maxScore = 0;
};
