/*
 * Places a value in an anonymous shared mapping that the constructor makes and the destructor
 * unmaps.
 */
#pragma once

#include <sys/mman.h>

#include <new>
#include <type_traits>

/// One `T` that this process shares with those that it forks afterwards.
template <class T>
class SharedMemory {
    static_assert(std::is_trivially_destructible_v<T>, "What a T points to would not be shared");

public:
    SharedMemory() {
        void* memory = mmap(nullptr, sizeof(T), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        if (memory == MAP_FAILED) throw std::bad_alloc();
        value = new (memory) T{};
    }
    SharedMemory(const SharedMemory&) = delete;
    // Runs no destructor of `T`, which the assertion above allows for. It ends only this process's
    // view: another that still has the mapping keeps it.
    ~SharedMemory() { munmap(value, sizeof(T)); }

    T& operator*() const { return *value; }
    T* operator->() const { return value; }

private:
    T* value;
};
