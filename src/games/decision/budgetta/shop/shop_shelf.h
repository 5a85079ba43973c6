#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_Budgetta_Item;
struct ShopOffer;

/// The wooden shelf. It has as many boards as its goods need, and shows few goods larger.
class ShopShelf : public Component {
public:
    // Set by `AddShopShelf`
    std::vector<Ref<Game_Budgetta_Item>> itemOnSale;
    /// Holds them, and can be faded to leave the shelf bare.
    Ref<Object> stock;
    std::vector<Ref<Object>> boards;

    /// Takes the size for so many goods.
    void MakeRoom(int count);
    void Show(const std::vector<ShopOffer>& offers);
};

/// It stays in the middle of the placement and within its size. Its items are named `itemName` and their slot.
Ref<ShopShelf> AddShopShelf(Ref<Object> parent, const std::string& itemName, const Placement& placement);
