#pragma once

#include "engine/core/component.h"

/// Notes that a scene with a bridge has run in this process.
class ZRL_Initialize_Bluetooth : public Component {
public:
    static inline bool doneinit = false;

    void WhenStarted() override { doneinit = true; }
};
