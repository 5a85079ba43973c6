#pragma once

#include <memory>

struct Task;

/// One started routine. A routine can wait for it: the wait ends when it has ended, at once if it never ran, and if
/// it is stopped, the waiting routine ends with it.
class Run {
public:
    Run() = default;

    bool IsRunning() const;
    /// An error ended it, or the component whose operation it was has gone.
    bool Failed() const;
    /// Ends it for good. A stretch that is running is finished first.
    void Stop() const;

private:
    friend class Scheduler;

    explicit Run(std::shared_ptr<Task> started) : task(std::move(started)) {}

    std::shared_ptr<Task> task;
};
