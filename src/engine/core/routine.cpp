/*
 * Ties a coroutine to the task by which the scheduler knows it. Each `co_await` passes through an
 * overload that enters the wait with the scheduler, and the returned `Pause` tells whether the
 * coroutine goes on at once or suspends. An error that leaves the body is reported and marks the
 * task as failed.
 */
#include "engine/core/routine.h"

#include "engine/core/faults.h"
#include "engine/core/scheduler.h"
#include "engine/core/task.h"

Routine Routine::Promise::get_return_object(std::source_location operation) {
    auto made = std::make_shared<Task>();
    made->coroutine = std::coroutine_handle<Promise>::from_promise(*this);
    made->signature = operation.function_name();
    made->self = self;
    // A plain pointer, since the task destroys the coroutine in which this promise lives; a shared
    // one would keep both alive for good.
    task = made.get();
    return Routine(std::move(made));
}

void Routine::Promise::unhandled_exception() {
    Faults::ReportCaught(task->signature);
    // A routine that was stopped during this stretch stays stopped.
    if (task->state == Task::State::Running) task->state = Task::State::Failed;
}

Routine::Promise::Pause Routine::Promise::await_transform(NextFrame) {
    Scheduler::Wait(*task, Task::Awaited::NextFrame);
    return {.goesOn = false};
}

Routine::Promise::Pause Routine::Promise::await_transform(EndOfFrame) {
    Scheduler::Wait(*task, Task::Awaited::EndOfFrame);
    return {.goesOn = false};
}

Routine::Promise::Pause Routine::Promise::await_transform(Seconds wait) {
    Scheduler::Wait(*task, Task::Awaited::Seconds, wait.seconds);
    return {.goesOn = false};
}

Routine::Promise::Pause Routine::Promise::await_transform(RealSeconds wait) {
    Scheduler::Wait(*task, Task::Awaited::RealSeconds, wait.seconds);
    return {.goesOn = false};
}

Routine::Promise::Pause Routine::Promise::await_transform(const Run& run) {
    Scheduler::WaitFor(*task, run);
    // Goes on at once if the run has finished, failed or never ran. If it was stopped, `WaitFor`
    // has stopped this task too, and suspending lets the scheduler end it.
    return {.goesOn = task->state == Task::State::Running && !run.IsRunning()};
}

Routine::Promise::Pause Routine::Promise::WaitUntil(std::function<bool()> condition) {
    if (task->state != Task::State::Running) return {.goesOn = false};
    if (condition()) return {.goesOn = true};
    task->condition = std::move(condition);
    Scheduler::Wait(*task, Task::Awaited::Condition);
    return {.goesOn = false};
}
