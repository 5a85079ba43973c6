#pragma once

#include <memory>
#include <string_view>

#include "engine/core/run.h"
#include "engine/core/task.h"

class Routine;

/// Runs the routines. Those that are due in the same frame go on in the order in which their waits began.
class Scheduler {
public:
    static Run Start(Component& owner, Routine routine);

    static void Stop(std::shared_ptr<Task> task);
    /// Stops the routines of `owner` whose operation has this name, or all of them if it is empty.
    static void StopRoutines(Component& owner, std::string_view operation = {});

    static void Wait(Task& task, Task::Awaited awaited, float seconds = 0);
    static void WaitFor(Task& task, const Run& run);

    static void ResumeDue();
    static void ResumeAtEndOfFrame();

private:
    using Queue = std::vector<std::shared_ptr<Task>>;

    static void ResumeDueIn(Queue& queue);
    static bool IsDue(Task& task);
    static void Resume(const std::shared_ptr<Task>& task);
    static void End(const std::shared_ptr<Task>& task);
};
