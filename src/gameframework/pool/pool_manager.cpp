/*
 * Reuses copies of templates through a map from name to pool. Spawn takes a hidden copy or makes
 * one, and Destroy hides it and lists it as available. Lookups through PoolOf first drop copies
 * that no longer exist, so counts and reuse rest on living objects.
 */
#include "gameframework/pool/pool_manager.h"

#include <algorithm>
#include <map>

namespace {

std::map<std::string, PoolObjModel> pools;

// Template and copy share one key: "Coin" and "Coin(Clone)" both give "Coin(Clone)". Renaming a
// copy in use cuts it off from its pool.
std::string KeyOf(Ref<Object> object) {
    return object->name.find("(Clone)") == std::string::npos ? object->name + "(Clone)" : object->name;
}

/// The object's pool without the copies that have gone with their scene, or null.
PoolObjModel* PoolOf(Ref<Object> object) {
    auto found = pools.find(KeyOf(object));
    if (found == pools.end()) return nullptr;
    PoolObjModel& pool = found->second;
    for (auto* copies : {&pool.All, &pool.Avail}) std::erase_if(*copies, [](const Ref<Object>& copy) { return !copy; });
    return &pool;
}

}  // namespace

Ref<Object> PoolManager::Spawn(Ref<Object> original, Vec3 position, float rotation) {
    // Makes sure the pool exists, so the pointer from PoolOf can be dereferenced without a check.
    if (!existPoolObj(original)) AddNewPoolObj(original);
    PoolObjModel& pool = *PoolOf(original);

    Ref<Object> copy;
    if (pool.Avail.empty()) {
        copy = Copy(original);
        pool.All.push_back(copy);
    } else {
        copy = pool.Avail.back();
        pool.Avail.pop_back();
    }
    copy->SetWorldPosition(position);
    copy->rotation = rotation;
    copy->Show();
    return copy;
}

bool PoolManager::Destroy(Ref<Object> copy) {
    PoolObjModel* pool = PoolOf(copy);
    if (!pool) {
        copy->Destroy();
        return true;
    }
    // A copy listed twice would later be given to two users at once.
    if (std::find(pool->Avail.begin(), pool->Avail.end(), copy) != pool->Avail.end()) return false;
    pool->Avail.push_back(copy);
    copy->Hide();
    return true;
}

void PoolManager::DestroyAll() {
    for (const auto& [key, pool] : pools) {
        // Iterates over a copy of the list, since Destroy calls PoolOf, which may erase from `All`
        // during the loop.
        for (const Ref<Object>& copy : std::vector(pool.All)) {
            if (copy && copy->IsActive()) Destroy(copy);
        }
    }
}

void PoolManager::Clear() {
    DestroyAll();
    // Empties the pools but keeps their keys, so existPoolObj stays true and the next Spawn makes
    // a new copy.
    for (auto& [key, pool] : pools) pool = {};
}

int PoolManager::numActive(Ref<Object> original) {
    return static_cast<int>(GetPoolObjByTemplate(original).All.size()) - numAvail(original);
}

int PoolManager::numAvail(Ref<Object> original) {
    return static_cast<int>(GetPoolObjByTemplate(original).Avail.size());
}

bool PoolManager::existPoolObj(Ref<Object> original) { return pools.contains(KeyOf(original)); }

PoolObjModel PoolManager::GetPoolObjByTemplate(Ref<Object> original) {
    const PoolObjModel* pool = PoolOf(original);
    return pool ? *pool : PoolObjModel();
}

void PoolManager::AddNewPoolObj(Ref<Object> original) { pools[KeyOf(original)] = {}; }
