#pragma once

#include <vector>

#include "engine/core/component.h"

/// Moves its object in the drawing order when it starts.
class ObjectSiblingPosition : public Component {
public:
    bool setAsLastSibling = false;
    bool setAsSiblingIndex = false;
    int siblingIndex = 0;

    void WhenStarted() override {
        if (setAsLastSibling) return object->BringToFront();
        if (setAsSiblingIndex) object->SetSiblingIndex(siblingIndex);
    }
};

/// Puts several siblings into a drawing order when it starts.
class ObjectSilbingPositions : public Component {
public:
    /// From back to front.
    std::vector<Ref<Object>> hierarchyOrder;

    void WhenStarted() override {
        for (int i = 0; i < std::ssize(hierarchyOrder); ++i) hierarchyOrder[i]->SetSiblingIndex(i);
    }
};
