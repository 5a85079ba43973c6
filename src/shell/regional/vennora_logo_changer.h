#pragma once

#include <string>

#include "engine/canvas/picture.h"
#include "shell/regional/edition.h"

/// Keeps a picture showing the maker's logo of this edition.
class VennoraLogoChanger : public Component {
public:
    Ref<Picture> vennoraLogo;
    std::string defaultLogo;
    std::string chineseLogo;

    void WhenShown() override { EveryFrame(); }
    void EveryFrame() override { vennoraLogo->image = Edition::IsChinese() ? chineseLogo : defaultLogo; }
};
