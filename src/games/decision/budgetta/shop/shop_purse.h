#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// The purse, with an amount of money and what that amount is.
class ShopPurse : public Component {
public:
    // Set by `AddPurse`
    Ref<Label> caption;
    Ref<Label> budgetText;

    void Show(const std::string& captionKey, int cents);
};

/// As wide as the till roll.
Ref<ShopPurse> AddPurse(Ref<Object> parent, Vec2 at);
