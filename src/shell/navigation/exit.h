#pragma once

#include "engine/core/component.h"
#include "engine/platform/platform.h"

/// The action of a button that ends the app.
class Exit : public Component {
public:
    void exitApplication() { Platform::Quit(); }
};
