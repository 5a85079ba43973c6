/*
 * Reads the shared task's state; a run without a task is neither running nor failed.
 */
#include "engine/core/run.h"

#include "engine/core/scheduler.h"
#include "engine/core/task.h"

bool Run::IsRunning() const { return task && task->state == Task::State::Running; }

bool Run::Failed() const { return task && task->state == Task::State::Failed; }

void Run::Stop() const {
    if (task) Scheduler::Stop(task);
}
