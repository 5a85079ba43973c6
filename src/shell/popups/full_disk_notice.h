#pragma once

#include "engine/core/component.h"

/// Tells once that the disk is full and the database lives in memory. It waits for the main menu: no game is
/// interrupted, and the loading page would go before anybody could read it.
class FullDiskNotice : public Component {
public:
    void EveryFrame() override;
};
