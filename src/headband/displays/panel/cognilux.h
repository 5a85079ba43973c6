#pragma once

#include <vector>

#include "engine/core/component.h"

/// The way to the live graphs, which is open only with a connected headband.
class Cognilux : public Component {
public:
    // Set in the scene
    Ref<Object> EEGPanel;
    /// What makes way for the panel.
    std::vector<Ref<Object>> hideList;

    void Activate();
};
