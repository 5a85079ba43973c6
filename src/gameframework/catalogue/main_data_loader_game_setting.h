#pragma once

#include "shell/tables/basic_data_loader.h"

/// Fills the catalogue of `MainGame` from its two resources: the games' settings, then their categories.
class MainDataLoader_GameSetting : public BasicDataLoader {
public:
    void WhenShown() override;
};
