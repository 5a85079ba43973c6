#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/component.h"

/// Helps games that make objects by the dozen and keep lists of them. Its object holds the copies that are given no
/// other parent.
class FactoryManager : public Component {
public:
    /// The one that has started last in this scene. That there is none is logged.
    static Ref<FactoryManager> Instance();

    /// So many upright copies of a template, each at a random point of the area's rectangle. With `RetainScale` their
    /// scale is 1, else the template's.
    template <class T>
    static std::vector<Ref<T>> SpawnObjectsList(Ref<T> Prefab, Ref<Object> Area, int Amount, Ref<Object> Parent,
                                                bool RetainScale) {
        std::vector<Ref<T>> copies;
        for (int i = 0; i < Amount; ++i)
            copies.push_back(Spawn(Prefab->object, Area, Parent, RetainScale)->template Get<T>());
        return copies;
    }
    template <class T>
    static void SpawnObjects(Ref<T> Prefab, Ref<Object> Area, int Amount, Ref<Object> Parent, bool RetainScale) {
        SpawnObjectsList(Prefab, Area, Amount, Parent, RetainScale);
    }

    /// Scales an object and then, if there is a `Parent`, moves it there as it is seen.
    static void ModifyTransform(Ref<Object> Obj, float Scale_x, float Scale_y, float Scale_z, Ref<Object> Parent = {});

    /// Whether no entry has been set. One whose object has been destroyed since still counts.
    template <class T>
    static bool isListEmpty(const std::vector<Ref<T>>& theList) {
        return std::ranges::none_of(theList, [](const Ref<T>& entry) { return entry || entry.IsGone(); });
    }

    void WhenStarted() override { m_Instance = this; }

private:
    static Ref<Object> Spawn(Ref<Object> original, Ref<Object> area, Ref<Object> parent, bool retainScale);

    static inline Ref<FactoryManager> m_Instance;
};
