#pragma once

#include <cstdint>

/// Names an entity for as long as it lives, and nothing ever after.
struct Handle {
    uint32_t slot = 0;
    /// 0 in a handle that was never set.
    uint32_t generation = 0;

    bool operator==(const Handle&) const = default;
};

/// What a `Ref` can point to: an object or a component.
class Entity {
public:
    virtual ~Entity() = default;

    Handle GetHandle() const { return ownHandle; }

protected:
    Entity() = default;
    Entity(const Entity&) {}
    Entity& operator=(const Entity&) = delete;

private:
    friend class Registry;

    Handle ownHandle;
};
