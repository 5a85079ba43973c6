/*
 * Counts how tasks end and scores how well the player switches between the panels.
 */
#include "games/traffic/twinvo/rules/task_tally.h"

void TaskTally::Add(TaskID panel, TaskResult result, float seconds) {
    totalTimeForTasks += seconds;
    // A timeout is no answer, so it leaves `lastAnswered` and the crossing counts alone.
    if (result == TaskResult::TIMEOUT) {
        ++timeoutCount;
        return;
    }

    if (result == TaskResult::COMPLETED) {
        ++i_correctCount;
        timeTakenPerCorrectTask.push_back(seconds);
    } else {
        ++failCount;
    }
    // The first answer has none before it to compare with. TOP, BOTTOM, BOTTOM, TOP gives 2
    // crossings out of 3.
    if (lastAnswered) {
        ++maxcrossCompleted;
        crossCompleted += panel != lastAnswered;
    }
    lastAnswered = panel;
}

float TaskTally::MultitaskScore() const {
    // Also keeps both divisors below from being zero, as a crossing takes two answers.
    if (crossCompleted == 0) return 0;
    const auto ended = static_cast<float>(Ended());
    return 0.2f * ended / MAX_TASK + 0.6f * static_cast<float>(crossCompleted) / static_cast<float>(maxcrossCompleted) +
           0.2f * static_cast<float>(i_correctCount) / ended;
}
