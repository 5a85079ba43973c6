#include "gameframework/pool/pool_manager.h"

#include <algorithm>
#include <map>

namespace {

/// The copies of one template.
struct PoolObjModel {
    std::vector<Ref<Object>> All;
    /// The last one handed back stands last.
    std::vector<Ref<Object>> Avail;
};

std::map<std::string, PoolObjModel> pools;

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
    pools.try_emplace(KeyOf(original));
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
    if (std::find(pool->Avail.begin(), pool->Avail.end(), copy) != pool->Avail.end()) return false;
    pool->Avail.push_back(copy);
    copy->Hide();
    return true;
}

void PoolManager::DestroyAll() {
    for (const auto& [key, pool] : pools) {
        for (const Ref<Object>& copy : std::vector(pool.All)) {
            if (copy && copy->IsActive()) Destroy(copy);
        }
    }
}

void PoolManager::Clear() {
    DestroyAll();
    for (auto& [key, pool] : pools) pool = {};
}

int PoolManager::numActive(Ref<Object> original) {
    const PoolObjModel* pool = PoolOf(original);
    return pool ? static_cast<int>(pool->All.size()) - static_cast<int>(pool->Avail.size()) : 0;
}

int PoolManager::numAvail(Ref<Object> original) {
    const PoolObjModel* pool = PoolOf(original);
    return pool ? static_cast<int>(pool->Avail.size()) : 0;
}

bool PoolManager::existPoolObj(Ref<Object> original) { return PoolOf(original) != nullptr; }
