#pragma once

#include <string>

#include "engine/core/component.h"

class Game_NMRA_Character;
class ParcelPile;
class Picture;
class ShopCat;

/// Who stands behind the counter, looks at what is chosen, is glad or sorry at the checkout, and wraps up what was
/// bought.
class ShopKeeper : public Component {
public:
    // Set by `AddShopKeeper`
    Ref<Game_NMRA_Character> person;
    Ref<ParcelPile> parcels;
    Ref<ShopCat> cat;
    /// Its front.
    Ref<Picture> counter;

    /// Somebody else each time.
    void Arrive();
    /// Tells nothing about the choice.
    void Look();
    void Judge(bool exact);
    void Calm();

private:
    std::string smile;
};

/// With the counter. Nobody stands there at first.
Ref<ShopKeeper> AddShopKeeper(Ref<Object> parent);
