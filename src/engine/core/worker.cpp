/*
 * Gives each worker a thread and a queue of its own, while one shared lock and condition variable
 * serve them all. Posting counts a job as open both for its worker and for the crew, and the
 * serving thread takes it off once it is done. Waiting means blocking until the count in question
 * is 0.
 */
#include "engine/core/worker.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/core/log.h"

namespace {

/// One lock for all workers: they are few, and a wait for all of them then sees jobs that one hands to another.
struct Crew {
    // Also guards the queue, the count and the closing flag of each worker.
    std::mutex mutex;
    std::condition_variable changed;
    int openJobs = 0;
};

// Never destroyed: a worker may be a static itself.
Crew& TheCrew() {
    static auto* crew = new Crew;
    return *crew;
}

}  // namespace

class Worker::Thread {
public:
    explicit Thread(std::string workerName) : name(std::move(workerName)) {}

    ~Thread() {
        std::unique_lock lock(crew.mutex);
        closing = true;
        // Released before the join, since the serving thread needs the lock to see `closing`.
        lock.unlock();
        crew.changed.notify_all();
        if (thread.joinable()) thread.join();
    }

    void Post(std::function<void()> job) {
        std::scoped_lock lock(crew.mutex);
        // The new thread blocks on the lock until this job is in the queue.
        if (!thread.joinable()) thread = std::thread(&Thread::Serve, this);
        jobs.push_back(std::move(job));
        ++openJobs;
        ++crew.openJobs;
        crew.changed.notify_all();
    }

    bool IsIdle() const {
        std::scoped_lock lock(crew.mutex);
        return openJobs == 0;
    }

    void Wait() const {
        std::unique_lock lock(crew.mutex);
        crew.changed.wait(lock, [&] { return openJobs == 0; });
    }

    const std::string name;

private:
    void Serve() {
        std::unique_lock lock(crew.mutex);
        while (true) {
            crew.changed.wait(lock, [&] { return closing || !jobs.empty(); });
            // Reached with an empty queue only when closing, so jobs still queued are done before
            // the thread ends.
            if (jobs.empty()) return;
            std::function<void()> job = std::move(jobs.front());
            jobs.pop_front();
            // Jobs run without the lock, so they can post further jobs and other workers aren't
            // held up.
            lock.unlock();
            Do(std::move(job));
            lock.lock();
            // Counted down only after the job has run. A job that posts another has raised the
            // count by then, so it can't touch 0 in between and a wait covers both.
            --openJobs;
            --crew.openJobs;
            crew.changed.notify_all();
        }
    }

    void Do(std::function<void()> job) const {
        try {
            job();
        } catch (const std::exception& error) {
            Log::Error("A job of {} failed: {}", name, error.what());
        } catch (...) {
            Log::Error("A job of {} failed", name);
        }
    }

    Crew& crew = TheCrew();
    std::deque<std::function<void()>> jobs;
    int openJobs = 0;
    bool closing = false;
    std::thread thread;
};

Worker::Worker(std::string name) : thread(std::make_unique<Thread>(std::move(name))) {}
Worker::Worker(const Worker& other) : Worker(other.thread->name) {}
Worker::~Worker() { Wait(); }

void Worker::Post(std::function<void()> job) { thread->Post(std::move(job)); }
bool Worker::IsIdle() const { return thread->IsIdle(); }
void Worker::Wait() const { thread->Wait(); }

void Worker::WaitForAll() {
    Crew& crew = TheCrew();
    std::unique_lock lock(crew.mutex);
    crew.changed.wait(lock, [&] { return crew.openJobs == 0; });
}
