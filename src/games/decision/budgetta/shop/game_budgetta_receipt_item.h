#pragma once

#include "engine/core/component.h"

class Label;
class Picture;
struct ShopOffer;

/// An entry of the till roll: a good with its price and label.
class Game_Budgetta_ReceiptItem : public Component {
public:
    static constexpr Vec2 SIZE{228, 88};

    // Set by `AddReceiptItem`
    Ref<Picture> BG;
    Ref<Picture> itemSprite;
    Ref<Label> price;
    /// What is paid for it. It is hidden until the checkout.
    Ref<Label> cost;

    /// A wide one spans both columns.
    void Show(const ShopOffer& offer, bool wide);
    /// Where it differs from the price, and the entry is wide enough.
    void ShowCost();
    void MarkWrong();

private:
    bool tellsCost = false;
};

/// Hidden at first. Its object has a button.
Ref<Game_Budgetta_ReceiptItem> AddReceiptItem(Ref<Object> parent, std::string name);
