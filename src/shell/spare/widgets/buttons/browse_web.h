#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/platform/platform.h"
#include "engine/storage/settings.h"

/// Opens a web page in the user's browser.
class BrowseWeb : public Component {
public:
    std::string url = Settings::Get("home_page");

    void BrowseURL() { Platform::OpenUrl(url); }
};
