#pragma once

#include "engine/core/component.h"

/// Fills the catalogue of `MainGame`.
class MainDataLoader_GameSetting : public Component {
public:
    void WhenShown() override;
};
