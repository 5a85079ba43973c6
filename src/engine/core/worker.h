#pragma once

#include <functional>
#include <memory>
#include <string>

/// A thread that does jobs one after another, in the order given. A job owns what it works on: it must not touch
/// objects, components or the clock. An error in a job is logged and the next job runs.
class Worker {
public:
    /// The name stands in the log. The thread starts with the first job.
    explicit Worker(std::string name);
    /// A copy has a thread and an empty queue of its own, so that a component may hold a worker.
    Worker(const Worker& other);
    Worker& operator=(const Worker&) = delete;
    /// Does the remaining jobs and joins the thread.
    ~Worker();

    void Post(std::function<void()> job);
    /// Whether all jobs are done; what they wrote can then be read.
    bool IsIdle() const;
    /// Blocks until all jobs are done.
    void Wait() const;

    /// Blocks until every worker has done its jobs: at quit, and at the end of a driven frame.
    static void WaitForAll();

private:
    class Thread;

    std::unique_ptr<Thread> thread;
};
