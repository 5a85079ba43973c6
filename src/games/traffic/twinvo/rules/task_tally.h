#pragma once

#include <optional>
#include <vector>

/// The left panel and the right one, as the events number them.
enum class TaskID { TOP, BOTTOM };
enum class TaskResult { COMPLETED, FAILED, TIMEOUT };

/// How a level's tasks have ended.
struct TaskTally {
    /// So many tasks earn the whole of the score's share for pace.
    static constexpr float MAX_TASK = 90;

    int i_correctCount = 0;
    int failCount = 0;
    int timeoutCount = 0;
    float totalTimeForTasks = 0;
    std::vector<float> timeTakenPerCorrectTask;
    /// The answers given in the other panel than the one before, and all answers after the first.
    int crossCompleted = 0;
    int maxcrossCompleted = 0;
    std::optional<TaskID> lastAnswered;

    void Add(TaskID panel, TaskResult result, float seconds);
    int Wrong() const { return failCount + timeoutCount; }
    int Ended() const { return i_correctCount + Wrong(); }
    /// From 0 to about 1.
    float MultitaskScore() const;
};
