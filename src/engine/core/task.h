#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/ref.h"

class Component;

/// All that the scheduler knows of one routine.
struct Task : std::enable_shared_from_this<Task> {
    enum class State { Running, Finished, Failed, Stopped };
    enum class Awaited { NextFrame, EndOfFrame, Seconds, RealSeconds, Condition };

    ~Task() {
        if (coroutine) coroutine.destroy();
    }

    std::coroutine_handle<> coroutine;
    /// The operation as the compiler writes it: "Routine Bell::Swing(float)".
    const char* signature = "";
    /// The component whose operation it is.
    Handle self;
    /// The component that it was started on.
    Ref<Component> owner;

    State state = State::Running;
    bool onStack = false;

    Awaited awaited = Awaited::NextFrame;
    int64_t waitingSinceFrame = 0;
    double deadline = 0;
    std::function<bool()> condition;
    std::vector<std::shared_ptr<Task>> waiters;
};
