#pragma once

#include <algorithm>
#include <functional>

#include "engine/core/object.h"

/// Ways of ordering a scene's objects.
struct SceneObjectExtensions {
    /// From the farthest to the nearest, so that the child with the smallest z is drawn on top.
    static void SortChildren(Ref<Object> gameObject) {
        auto children = gameObject->Children();
        std::ranges::stable_sort(children, std::greater(), [](const auto& child) { return child->WorldPosition().z; });
        for (const auto& child : children) child->BringToFront();
    }
};
