#pragma once

#include <cstddef>
#include <type_traits>

#include "engine/core/registry.h"

/// The only way to hold an object or a component. It reads as none once its target has been destroyed, and using it
/// then throws an error that names the type. `T` need only be declared until the reference is used.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : handle(target ? target->GetHandle() : Handle{}) {}
    template <class Derived>
    requires std::is_convertible_v<Derived*, T*>
    Ref(const Ref<Derived>& other) : handle(other.GetHandle()) {}
    explicit Ref(Handle target) : handle(target) {}

    Ref(const Ref& other) : handle(Registry::Copied(other.handle)) {}
    Ref(Ref&&) = default;
    Ref& operator=(const Ref&) = default;
    Ref& operator=(Ref&&) = default;

    T* operator->() const {
        Entity* target = Registry::Find(handle);
        if (!target) Registry::ThrowMissing(handle, typeid(T));
        return static_cast<T*>(target);
    }

    explicit operator bool() const { return Registry::Find(handle) != nullptr; }
    /// It was set, and its target has been destroyed since.
    bool IsGone() const { return handle != Handle{} && !*this; }

    /// The target as a `Kind`, or none if it is no such thing.
    template <class Kind>
    Ref<Kind> As() const {
        return dynamic_cast<Kind*>(Registry::Find(handle));
    }

    template <class Other>
    bool operator==(const Ref<Other>& other) const {
        return Registry::Find(handle) == Registry::Find(other.GetHandle());
    }
    bool operator==(const Entity* other) const { return Registry::Find(handle) == other; }

    Handle GetHandle() const { return handle; }

private:
    Handle handle;
};
