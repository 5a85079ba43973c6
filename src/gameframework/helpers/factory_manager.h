#pragma once

#include <vector>

#include "engine/core/chance.h"
#include "engine/core/object.h"

/// Helps games that make objects by the dozen and keep lists of them.
struct FactoryManager {
    /// So many copies of a template below `Parent`, each at a random point of the area's rectangle.
    template <class T>
    static std::vector<Ref<T>> SpawnObjectsList(Ref<T> Prefab, Ref<Object> Area, int Amount, Ref<Object> Parent) {
        const Rect area = Area->WorldBounds();
        std::vector<Ref<T>> copies;
        for (int i = 0; i < Amount; ++i) {
            Ref<Object> copy = Copy(Prefab->object, Parent);
            copy->SetWorldPosition(
                {Chance::Between(area.min.x, area.max.x), Chance::Between(area.min.y, area.max.y), 0});
            copies.push_back(copy->Get<T>());
        }
        return copies;
    }
};
