#pragma once

#include "engine/core/component.h"

class Picture;

/// A cat that dozes on the till, with its tail hanging down at the right.
class ShopCat : public Component {
public:
    // Set by `AddShopCat`
    Ref<Picture> eyes;

    /// It looks up for a moment.
    void Wake();

private:
    Routine LookUp();
};

/// It lies on the place.
Ref<ShopCat> AddShopCat(Ref<Object> parent, Vec2 at);
