#pragma once

#include <string>

#include "engine/canvas/picture.h"
#include "shell/regional/edition.h"

/// Gives the tab bar its logo and the longer line of the Chinese edition.
class TarvelBottomTab : public Component {
public:
    static constexpr float CHINESE_LINE_WIDTH = 4220;

    Ref<Object> tabLine;
    Ref<Picture> tarvelLogo;
    std::string tarvelSprite_cn;

    void WhenStarted() override {
        if (!Edition::IsChinese()) return;
        tarvelLogo->image = tarvelSprite_cn;
        tabLine->size.x = CHINESE_LINE_WIDTH;
    }
};
