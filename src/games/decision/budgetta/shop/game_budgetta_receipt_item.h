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

    void Show(const ShopOffer& offer);
    void MarkWrong();
};

/// Hidden at first. Its object has a button.
Ref<Game_Budgetta_ReceiptItem> AddReceiptItem(Ref<Object> parent, std::string name);
