#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <vector>

#include "engine/core/faults.h"
#include "engine/core/ref.h"
#include "engine/core/routine.h"

/// Calls operations of objects and components: `button->clicked += {game, &Game_Bells::Answer, 99}`.
///
/// An operation takes the binding's fixed arguments and, if it likes, the event's own after them. A routine is started
/// on its component. A call reaches those that were bound when it began and skips what has gone; an error in one of
/// them is logged and the others are still called.
template <class... Arguments>
class Event {
public:
    /// A target and one of its operations. These two alone make bindings equal.
    class Binding {
    public:
        template <class T, class Operation, class... Fixed>
        Binding(Ref<T> whose, Operation operation, Fixed... fixed) : target(whose) {
            static_assert(std::is_member_function_pointer_v<Operation> && sizeof operation <= sizeof identity);
            std::memcpy(identity.data(), &operation, sizeof operation);
            call = [=](Entity& entity, [[maybe_unused]] const Arguments&... arguments) {
                if constexpr (std::is_invocable_v<Operation, T&, const Fixed&..., const Arguments&...>) {
                    Invoke(static_cast<T&>(entity), operation, fixed..., arguments...);
                } else {
                    Invoke(static_cast<T&>(entity), operation, fixed...);
                }
            };
        }
        template <class T, class Operation, class... Fixed>
        Binding(T* whose, Operation operation, Fixed... fixed) : Binding(Ref<T>(whose), operation, fixed...) {}

        bool operator==(const Binding& other) const { return target == other.target && identity == other.identity; }

    private:
        friend class Event;

        template <class T, class Operation, class... Values>
        static void Invoke(T& whose, Operation operation, const Values&... values) {
            if constexpr (std::is_same_v<decltype((whose.*operation)(values...)), Routine>) {
                whose.StartRoutine((whose.*operation)(values...));
            } else {
                (whose.*operation)(values...);
            }
        }

        Ref<Entity> target;
        std::array<char, 2 * sizeof(void*)> identity{};
        std::function<void(Entity&, const Arguments&...)> call;
    };

    /// Appends; what is bound twice is called twice.
    void operator+=(Binding binding) {
        std::erase_if(bindings, [](const Binding& old) { return !old.target; });
        bindings.push_back(std::move(binding));
    }
    /// Removes the last equal binding, if there is one.
    void operator-=(const Binding& binding) {
        auto last = std::find(bindings.rbegin(), bindings.rend(), binding);
        if (last != bindings.rend()) bindings.erase(std::next(last).base());
    }
    void Clear() { bindings.clear(); }

    bool Contains(const Binding& binding) const {
        return std::find(bindings.begin(), bindings.end(), binding) != bindings.end();
    }
    /// How many bindings have a target that still lives.
    int Count() const {
        return static_cast<int>(
            std::count_if(bindings.begin(), bindings.end(), [](const Binding& one) { return bool(one.target); }));
    }

    void operator()(Arguments... arguments) const {
        for (const Binding& binding : std::vector(bindings)) {
            Entity* target = Registry::Find(binding.target.GetHandle());
            if (target) Faults::Guard(typeid(*target), [&] { binding.call(*target, arguments...); });
        }
    }

private:
    std::vector<Binding> bindings;
};
