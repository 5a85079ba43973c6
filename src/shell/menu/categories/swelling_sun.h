#pragma once

#include "engine/core/component.h"

class DynamicButtonAlignment;

/// The sun behind the menu: small beneath the arc of categories, wide behind everything else.
class SwellingSun : public Component {
public:
    Ref<DynamicButtonAlignment> menu;

    void AfterFrame() override;

private:
    /// From 0 to 1.
    float swell = 0;
};
