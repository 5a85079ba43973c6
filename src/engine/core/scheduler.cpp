/*
 * Runs each routine in stretches, from one wait to the next. `Start` runs the first stretch at
 * once. A wait then puts the task into one of two queues, for the frame or for its end, or among
 * the waiters of another run, and `Resume` takes it up again from there. When a task is no longer
 * running, `End` destroys its coroutine and passes the outcome on to its waiters.
 */
#include "engine/core/scheduler.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/core/faults.h"
#include "engine/core/object.h"

namespace {

using State = Task::State;
using Awaited = Task::Awaited;

// Never destroyed: at exit, what the routines' variables refer to may be gone already.
auto& waitingForAFrame = *new std::vector<std::shared_ptr<Task>>;
auto& waitingForItsEnd = *new std::vector<std::shared_ptr<Task>>;

// "Routine Bell::Swing(float)" is cut at the bracket, and what follows the last colon is "Swing".
bool IsCalled(const Task& task, std::string_view operation) {
    std::string_view signature = task.signature;
    signature = signature.substr(0, signature.find('('));
    return signature.substr(signature.rfind(':') + 1) == operation;
}

// Half a frame early counts as due. With frames of 0.1 s and a deadline of 1.0, 0.96 is due and
// 0.94 is not.
bool IsNearestFrame(double deadline, double now, float frameTime) {
    return now + static_cast<double>(frameTime) / 2 >= deadline;
}

}  // namespace

Run Scheduler::Start(Component& owner, Routine routine) {
    // On a hidden object the routine never begins, and the empty run counts as ended.
    if (!owner.object->IsShown()) return {};
    routine.task->owner = &owner;
    owner.engineState.routines.push_back(routine.task);
    Resume(routine.task);
    return Run(std::move(routine.task));
}

void Scheduler::Stop(std::shared_ptr<Task> task) {
    if (task->state != State::Running) return;
    task->state = State::Stopped;
    // A coroutine can't be destroyed while it runs. `Resume` ends it once the present stretch has
    // suspended.
    if (!task->onStack) End(task);
}

void Scheduler::StopRoutines(Component& owner, std::string_view operation) {
    // Goes through a copy, because `End` removes tasks from the owner's own list.
    for (const auto& task : Queue(owner.engineState.routines)) {
        if (operation.empty() || IsCalled(*task, operation)) Stop(task);
    }
}

void Scheduler::Wait(Task& task, Awaited awaited, float seconds) {
    task.awaited = awaited;
    task.waitingSinceFrame = Clock::FrameNumber();
    task.deadline =
        (awaited == Awaited::RealSeconds ? Clock::realNow : Clock::scaledNow) + static_cast<double>(seconds);
    (awaited == Awaited::EndOfFrame ? waitingForItsEnd : waitingForAFrame).push_back(task.shared_from_this());
}

void Scheduler::WaitFor(Task& task, const Run& run) {
    if (run.IsRunning()) run.task->waiters.push_back(task.shared_from_this());
    if (run.task && run.task->state == State::Stopped) Stop(task.shared_from_this());
}

void Scheduler::ResumeDue() { ResumeDueIn(waitingForAFrame); }

void Scheduler::ResumeAtEndOfFrame() { ResumeDueIn(waitingForItsEnd); }

void Scheduler::ResumeDueIn(Queue& queue) {
    // New waits join the queue behind `count` meanwhile.
    for (size_t i = 0, count = queue.size(); i < count; ++i) {
        // Taken by index, since a resumed routine may add a wait and so move the queue's storage.
        // The emptied places are removed after the loop.
        if (IsDue(*queue[i])) Resume(std::exchange(queue[i], nullptr));
    }
    std::erase(queue, nullptr);
}

// A routine that can't go on is due as well: resuming it ends it.
bool Scheduler::IsDue(Task& task) {
    if (task.state != State::Running || !Registry::Find(task.self)) return true;
    // A wait for the end of the frame is exempt, because it may end in the frame in which it
    // began.
    if (task.awaited != Awaited::EndOfFrame && task.waitingSinceFrame == Clock::FrameNumber()) return false;
    switch (task.awaited) {
        case Awaited::Seconds:
            return IsNearestFrame(task.deadline, Clock::scaledNow, Clock::FrameTime());
        case Awaited::RealSeconds:
            return IsNearestFrame(task.deadline, Clock::realNow, Clock::RealFrameTime());
        case Awaited::Condition:
            try {
                return task.condition();
            } catch (...) {
                Faults::ReportCaught(task.signature);
                task.state = State::Failed;
                return true;
            }
        default:
            return true;
    }
}

void Scheduler::Resume(const std::shared_ptr<Task>& task) {
    // A task that was stopped while waiting may still sit in a queue after its coroutine is gone.
    if (!task->coroutine) return;
    if (task->state == State::Running && !Registry::Find(task->self)) {
        Faults::Report(task->signature, "its component has gone");
        task->state = State::Failed;
    }
    if (task->state == State::Running) {
        task->condition = nullptr;
        task->onStack = true;
        task->coroutine.resume();
        task->onStack = false;
    }
    if (task->state == State::Running && task->coroutine.done()) task->state = State::Finished;
    if (task->state != State::Running) End(task);
}

void Scheduler::End(const std::shared_ptr<Task>& task) {
    if (task->owner) std::erase(task->owner->engineState.routines, task);
    task->condition = nullptr;
    // The handle is cleared first, so that nothing called during the destruction, nor the task's
    // destructor, destroys it again.
    std::exchange(task->coroutine, nullptr).destroy();
    if (task->state == State::Failed && task->owner)
        Faults::Guard(typeid(Component), [&] { task->owner->WhenRoutineFailed(); });
    for (const auto& waiter : std::exchange(task->waiters, {})) {
        // Only a stop spreads to the waiters; after a failure they go on as after a normal end.
        if (task->state == State::Stopped) {
            Stop(waiter);
        } else {
            Resume(waiter);
        }
    }
}
