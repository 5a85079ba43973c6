#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

#include "engine/core/entity.h"

/// Owns every entity and finds it by its handle. Only the engine's core calls it.
class Registry {
public:
    /// The entity, or null when it has gone or never was.
    static Entity* Find(Handle handle) {
        const Slot& slot = slots[handle.slot];
        return slot.generation == handle.generation ? slot.entity : nullptr;
    }

    static Handle Add(std::unique_ptr<Entity> entity) { return Fill(Reserve(), std::move(entity)); }
    static void Delete(Handle handle);

    /// Copies entities as a group: their references to each other point into the copy, all others stay.
    /// Gives the handle of each copy, in the order of `originals`.
    static std::vector<Handle> CopyTogether(const std::vector<Handle>& originals,
                                            std::unique_ptr<Entity> (*copy)(const Entity&));

    /// What the copy of a reference holds: the same handle, except inside `CopyTogether`.
    static Handle Copied(Handle handle) { return copying ? Twin(handle) : handle; }

    [[noreturn]] static void ThrowMissing(Handle handle, const std::type_info& type);

private:
    struct Slot {
        Entity* entity;
        uint32_t generation;
        /// The copy of this slot's entity, while one is being made.
        Handle twin;
    };

    static Handle Reserve();
    static Handle Fill(Handle handle, std::unique_ptr<Entity> entity);
    static Handle Twin(Handle handle);

    /// Slot 0 stays empty: it is what a handle that was never set finds.
    static Slot emptySlot;
    static inline Slot* slots = &emptySlot;
    static inline bool copying = false;
};
