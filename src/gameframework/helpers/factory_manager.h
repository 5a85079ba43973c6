#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/ref.h"

/// Helps games that keep lists of the objects they have made.
struct FactoryManager {
    /// Whether no entry has been set. One whose object has been destroyed since still counts.
    template <class T>
    static bool isListEmpty(const std::vector<Ref<T>>& theList) {
        return std::ranges::none_of(theList, [](const Ref<T>& entry) { return entry || entry.IsGone(); });
    }
};
