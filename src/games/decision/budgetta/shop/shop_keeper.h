#pragma once

#include <string>

#include "engine/core/component.h"

class Game_NMRA_Character;

/// Who stands behind the counter, looks at what is chosen, and is glad or sorry at the checkout.
class ShopKeeper : public Component {
public:
    // Set by `AddShopKeeper`
    Ref<Game_NMRA_Character> person;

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
