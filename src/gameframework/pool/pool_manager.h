#pragma once

#include <vector>

#include "engine/core/object.h"

/// The copies of one template.
struct PoolObjModel {
    std::vector<Ref<Object>> All;
    /// The hidden ones; the last one handed back stands last.
    std::vector<Ref<Object>> Avail;
};

/// Keeps the copies of templates that games make and discard all the time: what is handed back is hidden, and shown
/// again for the next request. A pool is known by its template's name, which is therefore unique in the app.
class PoolManager {
public:
    /// A shown copy at that place in the world, turned by so many degrees. A reused one is as its last user left it.
    static Ref<Object> Spawn(Ref<Object> original, Vec3 position = {}, float rotation = 0);
    /// Hands a copy back; false if it has been already. An object of no pool is destroyed.
    static bool Destroy(Ref<Object> copy);
    /// Hands back every shown copy of every pool.
    static void DestroyAll();
    /// The same, and then forgets all copies; they stay hidden in their scene.
    static void Clear();

    // These take a template or one of its copies.
    static int numActive(Ref<Object> original);
    static int numAvail(Ref<Object> original);
    static bool existPoolObj(Ref<Object> original);
    /// The pool as it stands now; an empty one where there is none.
    static PoolObjModel GetPoolObjByTemplate(Ref<Object> original);
    /// Begins a pool, in the place of one of the same name.
    static void AddNewPoolObj(Ref<Object> original);

    static void SetActive(Ref<Object> copy, bool on) { copy->SetActive(on); }
};
