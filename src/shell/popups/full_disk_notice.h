#pragma once

#include "engine/core/component.h"

/// Tells once that the disk is full and the database lives in memory. It waits for a menu: no game is interrupted.
class FullDiskNotice : public Component {
public:
    void EveryFrame() override;
};
