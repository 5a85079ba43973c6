/*
 * Keeps entities in a table of slots, each with a generation that rises when its entity is
 * deleted, so that old handles stop matching once a slot is used again. Freed slots are taken
 * first, and the table grows only when there are none. Group copying reserves its handles up front
 * and redirects references through each slot's twin.
 */
#include "engine/core/registry.h"

#include <stdexcept>

#include "engine/core/faults.h"

namespace {

std::vector<uint32_t> freeSlots;

}  // namespace

constinit Registry::Slot Registry::emptySlot{};

Handle Registry::Reserve() {
    // Never destroyed: references in statics may be read until the process ends.
    static auto& table = *new std::vector<Slot>(1);
    // The first call adds slot 1 with generation 1 and gives {1, 1}. Growing may move the table,
    // so `slots` is set anew.
    if (freeSlots.empty()) {
        freeSlots.push_back(static_cast<uint32_t>(table.size()));
        table.push_back({.generation = 1});
        slots = table.data();
    }
    uint32_t slot = freeSlots.back();
    freeSlots.pop_back();
    return {slot, slots[slot].generation};
}

Handle Registry::Fill(Handle handle, std::unique_ptr<Entity> entity) {
    entity->ownHandle = handle;
    slots[handle.slot].entity = entity.release();
    return handle;
}

void Registry::Delete(Handle handle) {
    std::unique_ptr<Entity> entity(Find(handle));
    // Emptied before the entity is destroyed at the end of the scope, so its destructor no longer
    // finds it by this handle. After {1, 1} is deleted, the slot's next handle is {1, 2}.
    slots[handle.slot] = {.generation = handle.generation + 1};
    freeSlots.push_back(handle.slot);
}

std::vector<Handle> Registry::CopyTogether(const std::vector<Handle>& originals,
                                           std::unique_ptr<Entity> (*copy)(const Entity&)) {
    std::vector<Handle> copies;
    // Every copy has its handle before the first is made, so a reference to an entity later in the
    // list can already be redirected.
    for (Handle original : originals) {
        copies.push_back(Reserve());
        slots[original.slot].twin = copies.back();
    }
    auto finish = [&] {
        copying = false;
        for (Handle original : originals) slots[original.slot].twin = {};
    };

    copying = true;
    try {
        for (size_t i = 0; i < originals.size(); ++i) Fill(copies[i], copy(*Find(originals[i])));
    } catch (...) {
        finish();
        for (Handle unfinished : copies) Delete(unfinished);
        throw;
    }
    finish();
    return copies;
}

Handle Registry::Twin(Handle handle) {
    Handle twin = slots[handle.slot].twin;
    // A stale handle stays as it is, even if its slot now holds an entity that is being copied.
    return Find(handle) && twin != Handle{} ? twin : handle;
}

void Registry::ThrowMissing(Handle handle, const std::type_info& type) {
    throw std::runtime_error("a reference to " + Faults::TypeName(type) +
                             (handle == Handle{} ? " was never set" : " has gone"));
}
