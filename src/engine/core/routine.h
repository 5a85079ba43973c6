#pragma once

#include <concepts>
#include <coroutine>
#include <functional>
#include <memory>
#include <source_location>
#include <span>
#include <string_view>

#include "engine/core/entity.h"
#include "engine/core/run.h"
#include "engine/core/waits.h"

class Component;

/// What an operation of a component returns to run over several frames. It does nothing until it is handed to
/// `Component::StartRoutine`. Its parameters are values and `Ref`s, since anything else could dangle after a wait.
class [[nodiscard]] Routine {
public:
    class Promise;

    Routine(Routine&&) = default;

private:
    friend class Scheduler;

    explicit Routine(std::shared_ptr<Task> made) : task(std::move(made)) {}

    std::shared_ptr<Task> task;
};

/// Something outside the frame that a routine can wait for, such as a request.
template <class T>
concept Finishing = std::copy_constructible<T> && requires(const T& work) {
    { work.IsDone() } -> std::same_as<bool>;
};

/// Connects a routine's coroutine to the scheduler.
class Routine::Promise {
    struct Pause : std::suspend_always {
        bool await_ready() const noexcept { return goesOn; }
        bool goesOn;
    };

public:
    template <class Self, class... Parameters>
    Promise(Self&& component, Parameters&&...) : self(component.GetHandle()) {}

    Routine get_return_object(std::source_location operation = std::source_location::current());
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    Pause await_transform(NextFrame);
    Pause await_transform(EndOfFrame);
    Pause await_transform(Seconds wait);
    Pause await_transform(RealSeconds wait);
    Pause await_transform(const Run& run);
    template <class Condition>
    Pause await_transform(Until<Condition> wait) {
        return WaitUntil([condition = wait.condition] { return static_cast<bool>(condition()); });
    }
    template <Finishing Work>
    Pause await_transform(Work& work) {
        return WaitUntil([work] { return work.IsDone(); });
    }

    // Start a routine or a request on one line and wait for it on the next: g++ 12 destroys some temporaries of a
    // co_await expression twice.
    void await_transform(Run&&) = delete;
    void await_transform(Routine&&) = delete;

private:
    Pause WaitUntil(std::function<bool()> condition);

    Handle self;
    Task* task = nullptr;
};

template <class T>
constexpr bool CAN_DANGLE = std::is_reference_v<T> || std::is_pointer_v<T>;
template <class Character>
constexpr bool CAN_DANGLE<std::basic_string_view<Character>> = true;
template <class T, size_t LENGTH>
constexpr bool CAN_DANGLE<std::span<T, LENGTH>> = true;
template <class T>
constexpr bool CAN_DANGLE<std::initializer_list<T>> = true;
template <class Signature>
constexpr bool CAN_DANGLE<std::function<Signature>> = true;

template <class Self, class... Parameters>
struct std::coroutine_traits<Routine, Self, Parameters...> {
    static_assert(std::is_base_of_v<Component, std::remove_cvref_t<Self>>, "A routine is an operation of a component");
    static_assert(!(CAN_DANGLE<Parameters> || ...), "A routine takes values and Refs only");
    using promise_type = Routine::Promise;
};
