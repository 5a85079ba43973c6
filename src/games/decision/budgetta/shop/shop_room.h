#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;
struct ShopPlace;

/// The room around the shelf and the till: a row of windows onto the street, an awning, and what stands by the walls.
class ShopRoom : public Component {
public:
    // Set by `AddShopRoom`
    std::vector<Ref<Picture>> walls;
    /// The awning, and whatever else has its colour.
    std::vector<Ref<Picture>> cloth;
    Ref<Picture> floor, sky, left, right;

    void Furnish(const ShopPlace& place);
};

Ref<ShopRoom> AddShopRoom(Ref<Object> playArea);
